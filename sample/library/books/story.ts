import { child, cloud, disc, hills, house, lighthouse, rain, type Size, sea, sky, stars } from './pictures/scenery';

export interface Chapter {
  title: string;
  /** With the few marks of XHTML that a story needs. */
  paragraphs: string[];
  picture?: { name: string; shows: string; after: number; draw: (size: Size) => string[] };
}

export const STORY = {
  title: 'The Weather Library',
  author: 'Edda Marsh',
  year: 2017,
  about:
    'In Port Ellery you can borrow an hour of snow or a light breeze, as long as you bring it back. Then a boy takes out a storm and doesn’t.',
  cover: (size: Size) => [
    sky('#24365c', '#d98a63', size),
    stars(40, size),
    cloud(300, 250, 90, '#f4ead7'),
    cloud(520, 360, 55, '#e7d3bd'),
    '<path d="M250,900 V560 Q250,520 300,510 V460 H500 V510 Q550,520 550,560 V900 Q550,930 520,930 H280 Q250,930 250,900 Z" fill="#cfe4ee" opacity="0.55"/>',
    '<rect x="290" y="425" width="220" height="50" rx="12" fill="#a4683c"/>',
    cloud(400, 640, 62, '#5c6c86'),
    '<path d="M405,690 L370,760 H402 L380,830 L440,735 H408 L430,690 Z" fill="#ffd560"/>',
    '<rect y="930" width="100%" height="270" fill="#5f3c28"/>',
  ],
};

export const CHAPTERS: Chapter[] = [
  {
    title: 'Loan Period',
    paragraphs: [
      'The weather library of Port Ellery stood between the fish hall and the bank, and it was quieter than either. It had one room, one ladder and one librarian, whose name was Ines Calloway.',
      'The jars stood in rows up to the ceiling. <i>Drizzle, fine.</i> <i>Drizzle, coarse.</i> <i>First frost (handle with gloves).</i> There was a whole shelf of breezes, because people borrowed them for drying sheets, and they always came back smelling of soap.',
      '“Three days for snow,” Ines would say, and stamp the lid. “A week for sunshine. Please don’t mix them.”',
      'People did mix them, of course. The Hendry sisters had once let a warm front meet a cold one in their kitchen, and had to be fetched down from the wardrobe. They paid the fine in marmalade. It was entered in the book, like everything else: <i>Received, six jars. Orange. No weather inside.</i>',
      'On most days, though, the loans were small. The baker took a mist on Fridays, because it made the shop look warm. The schoolteacher had a standing order for rain, to be opened at five to eight on the morning of the sports day. And old Mr. Pell, who had been harbour master for forty years, came in each afternoon, sat down by the stove and asked to see a cloud.',
      '“Any cloud?” said Ines.',
      '“One that’s going somewhere,” said Mr. Pell.',
      'Nobody asked where the weather had come from. Ines had asked once, on her first morning. The old librarian had looked at her over his glasses. “Donations,” he said.',
    ],
    picture: {
      name: 'harbour',
      shows: 'A small harbour town below a large cloud',
      after: 1,
      draw: size => [
        sky('#a9d3ee', '#f8ead2', size),
        cloud(560, 110, 70, '#fff'),
        ...[90, 210, 330, 450].map((x, i) => house(x, 380, 1.1, ['#e7b9a0', '#a9c7c9', '#f0dca8', '#d9dfe4'][i]!)),
        lighthouse(690, 390, 1.2),
        sea('#2c6d8c', 380, size),
      ],
    },
  },
  {
    title: 'The Top Shelf',
    paragraphs: [
      'There was one jar that nobody borrowed. It stood on the top shelf, behind the fogs, and it was the size of a bucket. The label said <i>Storm, 14 November</i>, and below that, in another hand: <i>Ask first.</i>',
      'Sometimes at closing time it hummed.',
      'Ines had looked it up. There was a page for each jar, with the names of all who had ever borrowed it and the state in which it came back. The page of the storm had one name on it, crossed out so thoroughly that the pen had gone through to the fogs.',
      'So she dusted it on the first of each month, with a long brush and at arm’s length, and told it the news in a calm voice. She had read that this helped with horses.',
      'On a Thursday in March a boy came in with a library card that was still warm from the machine. He was about nine. His name was Teo, and he wore a yellow coat that had been bought for someone with longer arms.',
      '“What’s the loudest you have?” he asked.',
      '“We have a very good hail,” said Ines.',
      'He looked up, past the hail, past the fogs. He had the kind of eyes that read labels from far away. “I’m asking first,” he said.',
      'Ines thought about the crossed-out name. She thought about the long brush. There was nothing in the rules about how old one had to be, and she knew this because she had just gone through them in her head, quickly, from both ends.',
      '“It’s heavy,” she said.',
      '“I’ve got a wheelbarrow,” said Teo.',
    ],
  },
  {
    title: 'What Storms Are For',
    paragraphs: [
      'There are rules about storms.<a href="notes.xhtml#rules" id="back">*</a> Ines read them to him twice. He nodded at each one, and at the end he signed his name with his tongue between his teeth.',
      '“May I ask what it’s for?” she said. She was not supposed to.',
      'Teo put both arms around the jar. It was humming so hard that his sleeves shook. “My father’s a sailor,” he said. “He comes home when there’s a storm. They all do. They have to.”',
      'The bell over the door rang, and he was gone. Ines stood there with the stamp in her hand. She had given him one day. She looked at the calendar, and then out of the window, where the sea lay as flat as a plate.',
      'Mr. Pell had put down his cloud. “That was the fourteenth of November,” he said to the stove.',
      '“You know it?”',
      '“I was on the pier.” He was quiet for so long that the cloud drifted under the table. “Nineteen boats out, and nineteen came in. Every one of them. I stood there with a lamp and counted, and then I counted again. People forget that about it. They remember the roofs.”',
    ],
    picture: {
      name: 'teo',
      shows: 'A child in a yellow coat on a hill, in the rain',
      after: 2,
      draw: size => [
        sky('#4c5d73', '#a9b8c6', size),
        cloud(240, 90, 80, '#39475a'),
        cloud(560, 80, 95, '#2f3b4c'),
        hills('#5d7a55', 400, 50, size),
        child(400, 440, 1.7, '#e5b52c'),
        rain(size),
      ],
    },
  },
  {
    title: 'Overdue',
    paragraphs: [
      'On Friday the storm was not returned. On Saturday it wasn’t either, and the sky over Port Ellery stayed blue in a way that people began to notice.',
      'Ines had never fetched back a loan before. She put on her boots, took the receipt book and walked up to the last house on the hill, where a yellow coat hung over the gate.',
      'It was a long way up, and everybody she met had an opinion. The baker had heard humming in the night. The schoolteacher had brought her sports day forward. The Hendry sisters were sitting on their wardrobe, just in case, and waved to her through the bedroom window.',
      'Teo sat on the step. The jar stood between his feet, and the lid was on.',
      '“You didn’t open it,” said Ines.',
      '“I was going to.” He turned the jar a little, so that the label faced the sea. “Then I thought about the other boats. The ones that aren’t near a harbour.”',
      'They sat for a while. From up here you could see very far, and there was nothing in any of it.',
      '“He writes,” said Teo. “But it takes weeks. The wind’s always wrong.”',
      'Ines had been a librarian for eleven years. She knew the sound of somebody who has asked for the wrong book. You don’t say so. You get up, and you go along the shelf a little.',
      '“Do you still have the wheelbarrow?” she said.',
    ],
  },
  {
    title: 'A Light Breeze, South-West',
    paragraphs: [
      'The library was closed on Sundays. Ines lit one lamp and pushed the ladder along the shelf of breezes.',
      '“Not the strong one,” she said. “You want it steady. Here: <i>Light, south-west, smells of oranges.</i> Somebody brought it from a honeymoon.”',
      'They carried eleven jars to the end of the pier. Teo opened them one after the other, as you would let out cats. The air went past them, out over the water, in no hurry at all.',
      '“How long is the loan?” he asked.',
      'Ines looked in her book. There was a column for that, and she had never once left it empty. She closed the book.',
      '“Until it’s back,” she said.',
    ],
    picture: {
      name: 'pier',
      shows: 'Two people at the end of a pier below the stars',
      after: 3,
      draw: size => [
        sky('#0c1730', '#46608e', size),
        stars(90, size),
        disc(610, 130, 50, '#fdf0cf'),
        sea('#1d3a5b', 330, size),
        '<path d="M0,350 H460 V368 H0 Z M60,368 V500 M200,368 V500 M340,368 V500 M440,368 V500" fill="#5f3c28" stroke="#5f3c28" stroke-width="12"/>',
        child(340, 350, 1.5, '#3d6f73', '#8d8d92'),
        child(420, 350, 1.1, '#e5b52c'),
      ],
    },
  },
  {
    title: 'Returns',
    paragraphs: [
      'The boat came in nine days later, with all its sails full and a crew that couldn’t explain it. They had been becalmed off the Azores, the mate said, and then there had been this wind. It had smelled of oranges.',
      'Teo’s father was smaller than Ines had imagined, and he held on to the yellow coat as if it were a railing.',
      'Mr. Pell stood at the end of the pier with a lamp, although it was ten in the morning. “One out,” he said, and wrote it down. “One in.”',
      'On Monday there were eleven empty jars on her desk, washed and dried. There was also a twelfth, which didn’t belong to the library at all. It had held jam. Something pale was turning round in it, slowly, like milk in tea.',
      '“What’s this?” she said.',
      '“A donation,” said Teo.',
      'The label was written in pencil, by someone with his tongue between his teeth. <i>Morning my dad came home. Sunny, some clouds. Anybody can have it.</i>',
      'Ines stamped the lid. Then she climbed the ladder, moved the storm a little to the left, and put it where people would see it.',
    ],
  },
];

/** What the asterisk in the third chapter leads to. */
export const NOTE =
  'Storms are lent for one day. They are opened outdoors, downwind, and never from spite. Whoever borrows a storm answers for all hats.';
