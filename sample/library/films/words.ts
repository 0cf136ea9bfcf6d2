import type { Subtitle } from '../video/Subtitle';

type Words = [from: number, to: number, text: string][];

const say = (words: Words): Subtitle[] => words.map(([from, to, text]) => ({ from, to, text }));

/** What is said in "The Salt Lantern". */
export const LANTERN = {
  english: say([
    [2, 5.5, 'You rowed all this way to turn it off?'],
    [6, 9, 'It has been off since Tuesday. Officially.'],
    [17, 20.5, 'There are two plates.'],
    [21, 24.5, 'There are always two plates.'],
    [28, 32, 'Then who were you expecting?'],
    [33, 37, 'This is my handwriting.'],
    [37.5, 41, 'It is dated the ninth of April.\nThat’s next spring.'],
    [45, 49, 'I know. You complained about the cold.'],
    [51, 55, '[Foghorn, far away]'],
    [61, 65, 'They want the view.\nThey told me the view is worth more at night.'],
    [67, 71, 'Madam, I only bring the papers.'],
    [77, 81, 'Then bring oil next time.'],
    [83, 87, 'How long does it burn?'],
    [88, 92, 'As long as somebody asks that.'],
    [97, 102, 'Every light needs a keeper.'],
  ]),
  /** Only what is written or spoken in another language in the picture. */
  germanForced: say([[33, 37, '(Im Logbuch:) Neunter April. Kalt.']]),
};

/** What is said in "The Last Tram to Velm". */
export const TRAM = {
  english: say([
    [2, 6, 'Is this the last one?'],
    [6.5, 9.5, 'It is always the last one.'],
    [17, 21, 'One glove, left. One umbrella. One ring.'],
    [22, 25.5, 'The ring isn’t mine.'],
    [28, 32, 'Not yet.'],
    [34, 38, 'There are no rails on this street.'],
    [39, 41.5, 'Please don’t tell the tram.'],
    [50, 54, 'My father lost this bridge in the war.'],
    [55, 57.5, 'He left it with me.'],
    [65, 69, 'Velm. All change, please.'],
  ]),
  german: say([
    [2, 6, 'Ist das die letzte?'],
    [6.5, 9.5, 'Es ist immer die letzte.'],
    [17, 21, 'Ein Handschuh, links. Ein Schirm. Ein Ring.'],
    [22, 25.5, 'Der Ring gehört mir nicht.'],
    [28, 32, 'Noch nicht.'],
    [34, 38, 'In dieser Straße liegen keine Schienen.'],
    [39, 41.5, 'Sagen Sie es bitte nicht der Bahn.'],
    [50, 54, 'Mein Vater hat diese Brücke im Krieg verloren.'],
    [55, 57.5, 'Er hat sie bei mir abgegeben.'],
    [65, 69, 'Velm. Bitte alle umsteigen.'],
  ]),
  french: say([
    [2, 6, 'C’est le dernier ?'],
    [6.5, 9.5, 'C’est toujours le dernier.'],
    [17, 21, 'Un gant, gauche. Un parapluie. Une bague.'],
    [22, 25.5, 'La bague n’est pas à moi.'],
    [28, 32, 'Pas encore.'],
    [34, 38, 'Il n’y a pas de rails dans cette rue.'],
    [39, 41.5, 'Ne le dites pas au tram, s’il vous plaît.'],
    [50, 54, 'Mon père a perdu ce pont pendant la guerre.'],
    [55, 57.5, 'Il me l’a confié.'],
    [65, 69, 'Velm. Tout le monde descend.'],
  ]),
  /** The same with places, colours and movement. */
  styled: say([
    [2, 6, '{\\fad(400,400)}Is this the last one?'],
    [6.5, 9.5, '{\\i1}It is always the last one.'],
    [12, 18, '{\\an8\\fad(900,900)\\fs34\\c&H9FD8FF&}VELM CITY TRAMWAYS, LINE 0'],
    [17, 21, '{\\move(640,690,640,640)}One glove, left. One umbrella. One ring.'],
    [22, 25.5, 'The ring isn’t mine.'],
    [28, 32, '{\\t(0,3000,\\fscx130\\fscy130)}Not yet.'],
    [34, 38, 'There are no rails on this street.'],
    [39, 41.5, '{\\c&HB0B0FF&}Please don’t tell the tram.'],
    [50, 54, 'My father lost this bridge in the war.'],
    [55, 57.5, 'He left it with me.'],
    [65, 69, '{\\an5\\frz4\\fs64\\fad(600,600)}Velm. All change, please.'],
  ]),
};
