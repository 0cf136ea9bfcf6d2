import type { Subtitle } from '../video/Subtitle';

type Words = [from: number, to: number, text: string][];

const say = (words: Words): Subtitle[] => words.map(([from, to, text]) => ({ from, to, text }));

/** What is said in "The Salt Lantern". */
export const LANTERN = {
  english: say([
    [2, 5.5, 'You rowed all this way to turn it off?'],
    [6, 9, 'It has been off since Tuesday. Officially.'],
    [21, 24.5, 'There are two plates.'],
    [25, 28.5, 'There are always two plates.'],
    [32, 36, 'Then who were you expecting?'],
    [41, 45, 'This is my handwriting.'],
    [45.5, 49, 'It is dated the ninth of April.\nThat’s next spring.'],
    [53, 57, 'I know. You complained about the cold.'],
    [63, 67, '[Foghorn, far away]'],
    [73, 77, 'They want the view.\nThey told me the view is worth more at night.'],
    [83, 87, 'Madam, I only bring the papers.'],
    [93, 97, 'Then bring oil next time.'],
    [103, 107, 'How long does it burn?'],
    [108, 112, 'As long as somebody asks that.'],
    [121, 126, 'Every light needs a keeper.'],
  ]),
  /** Only what is written or spoken in another language in the picture. */
  germanForced: say([[41, 45, '(Im Logbuch:) Neunter April. Kalt.']]),
};

/** What is said in "The Last Tram to Velm". */
export const TRAM = {
  english: say([
    [2, 6, 'Is this the last one?'],
    [6.5, 9.5, 'It is always the last one.'],
    [21, 25, 'One glove, left. One umbrella. One ring.'],
    [26, 29.5, 'The ring isn’t mine.'],
    [32, 36, 'Not yet.'],
    [42, 46, 'There are no rails on this street.'],
    [47, 49.5, 'Please don’t tell the tram.'],
    [62, 66, 'My father lost this bridge in the war.'],
    [67, 69.5, 'He left it with me.'],
    [81, 85, 'Velm. All change, please.'],
  ]),
  german: say([
    [2, 6, 'Ist das die letzte?'],
    [6.5, 9.5, 'Es ist immer die letzte.'],
    [21, 25, 'Ein Handschuh, links. Ein Schirm. Ein Ring.'],
    [26, 29.5, 'Der Ring gehört mir nicht.'],
    [32, 36, 'Noch nicht.'],
    [42, 46, 'In dieser Straße liegen keine Schienen.'],
    [47, 49.5, 'Sagen Sie es bitte nicht der Bahn.'],
    [62, 66, 'Mein Vater hat diese Brücke im Krieg verloren.'],
    [67, 69.5, 'Er hat sie bei mir abgegeben.'],
    [81, 85, 'Velm. Bitte alle umsteigen.'],
  ]),
  french: say([
    [2, 6, 'C’est le dernier ?'],
    [6.5, 9.5, 'C’est toujours le dernier.'],
    [21, 25, 'Un gant, gauche. Un parapluie. Une bague.'],
    [26, 29.5, 'La bague n’est pas à moi.'],
    [32, 36, 'Pas encore.'],
    [42, 46, 'Il n’y a pas de rails dans cette rue.'],
    [47, 49.5, 'Ne le dites pas au tram, s’il vous plaît.'],
    [62, 66, 'Mon père a perdu ce pont pendant la guerre.'],
    [67, 69.5, 'Il me l’a confié.'],
    [81, 85, 'Velm. Tout le monde descend.'],
  ]),
  /** The same with places, colours and movement. */
  styled: say([
    [2, 6, '{\\fad(400,400)}Is this the last one?'],
    [6.5, 9.5, '{\\i1}It is always the last one.'],
    [12, 18, '{\\an8\\fad(900,900)\\fs34\\c&H9FD8FF&}VELM CITY TRAMWAYS, LINE 0'],
    [21, 25, '{\\move(640,690,640,640)}One glove, left. One umbrella. One ring.'],
    [26, 29.5, 'The ring isn’t mine.'],
    [32, 36, '{\\t(0,3000,\\fscx130\\fscy130)}Not yet.'],
    [42, 46, 'There are no rails on this street.'],
    [47, 49.5, '{\\c&HB0B0FF&}Please don’t tell the tram.'],
    [62, 66, 'My father lost this bridge in the war.'],
    [67, 69.5, 'He left it with me.'],
    [81, 85, '{\\an5\\frz4\\fs64\\fad(600,600)}Velm. All change, please.'],
  ]),
};
