/*
 * Holds the series of the library as plain data, together with the shape that each entry must
 * have. addSeries turns every entry into items for the series, its seasons and its episodes, and
 * much of what it needs comes from positions instead of fields. The place of an episode in its
 * season gives its number, date, still and rating, and the place of a series in the list goes into
 * its number for the film database. Moving or inserting entries therefore changes more than the
 * order in which they appear.
 */
import type { Crew } from '../people/listCast';
import type { Mood } from '../video/makeSoundtrack';

/**
 * A series is a crew as well, so listCast takes it as it is. Directors, writers and cast belong to
 * the whole series, and each episode lists the same people.
 */
export interface Series extends Crew {
  /**
   * Names the folder together with the year of season 1, as in "Shows/Understory (2023)". The
   * paths of seasons and episodes start with it, and the ids of the episodes' media are made from
   * those paths, so a new name changes these ids too.
   */
  name: string;
  /** Its pictures are "poster-northlight.webp", "backdrop-northlight.webp" and so on for "northlight". */
  art: string;
  /** More pictures of it, without their ending. */
  looks: string[];
  /** The last year, where no more episodes will come. */
  endedIn?: number;
  /**
   * A single line, which the item gets as a list of one.
   */
  tagline: string;
  /**
   * Describes the series as a whole. Each episode brings a plot of its own, and seasons get none.
   */
  plot: string;
  genres: string[];
  /**
   * Just one, as the item wraps it into a list.
   */
  studio: string;
  /**
   * The country alone, without a town, which becomes the only production location of the series.
   */
  country: string;
  /**
   * Set on the series and on each of its episodes alike, so an episode can't have a rating of its
   * own. The item of a season doesn't get it.
   */
  rating: string;
  /**
   * Has one decimal. The series shows it unchanged, while its episodes lie between 0 and 0.4 below
   * it, depending on their index: 8.2 gives 8.2, 8.0, 7.8, 8.1 and 7.9 for the first five.
   */
  score: number;
  /**
   * addSeries doesn't read it itself, but hands the whole series to shootSeason. Its values are
   * those that the soundtrack knows.
   */
  mood: Mood;
  /**
   * Specials first, then by number. One of them must have the number 1, since its date gives the
   * year and the premiere of the series. The last one in the list, whatever its number, gives the
   * date of the latest addition, so specials at the end would take that over. All of them count
   * for the number of seasons and episodes that the series shows.
   */
  seasons: Season[];
  /** How many episodes were watched, from the first on, without specials. */
  watched?: number;
}

/**
 * One folder of episodes, named after its number with two digits, such as "Season 02". The number
 * also shifts the choice of pictures, moves and light for the stills, so that two seasons don't
 * start with the same view.
 */
export interface Season {
  /** 0 for specials. */
  number: number;
  /** Of the first episode; the others follow week by week. */
  released: string;
  /**
   * In the order in which they were shown, because the index decides the rest: the episode number
   * is the index plus one, and the date lies as many weeks after the release as the index says.
   * Six episodes from 2022-11-04 on end on 2022-12-09. A new one in the middle moves all later
   * ones by a number and a week, gives them other stills and ratings, and can change which of them
   * count as watched. At the end, it leaves the others as they are.
   */
  episodes: [name: string, plot: string][];
}

/** The latest first. */
export const SERIES: Series[] = [
  {
    name: 'The Northlight Station',
    art: 'northlight',
    looks: ['still-northlight-table', 'backdrop-sixteen-winters', 'still-northlight-radar'],
    tagline: 'Four seasons of night.',
    plot: 'Eleven people keep a weather station running through the polar winter. On the fortieth day of darkness, the radio answers in the voice of someone who is sitting at the table.',
    genres: ['Mystery', 'Science Fiction'],
    studio: 'Orbital Room',
    country: 'Norway',
    rating: 'TV-14',
    score: 8.7,
    directors: ['Ines Okafor'],
    writers: ['Wren Castellane', 'Noor Haddad'],
    cast: {
      'Ada Morrow': 'Dr. Solveig Tann',
      'Tomasz Weir': 'Radek, the radio operator',
      'Ruth Adeyemi': 'Station head Amara Bello',
      'Mattis Lindqvist': 'Nils',
      'Thandi Moyo': 'Zola',
      'Edmund Farrow': 'The cook',
    },
    mood: 'space',
    watched: 8,
    seasons: [
      {
        number: 0,
        released: '2021-12-20',
        episodes: [
          ['The Cook’s Christmas', 'Eleven people, one tin of peaches, and a vote.'],
          ['How We Made the Dark', 'The crew shows how ten minutes of night take a day of light.'],
        ],
      },
      {
        number: 1,
        released: '2021-11-05',
        episodes: [
          ['Last Sun', 'The sun sets for a hundred and nine days. The supply plane forgets a crate, or a passenger.'],
          ['Forty Days', 'Radek calls the mainland and gets an answer in a voice that everybody at the table knows.'],
          ['The Second Toothbrush', 'Amara counts toothbrushes, then people, then toothbrushes.'],
          ['Magnetic North', 'All compasses agree for the first time. They point at the kitchen.'],
          ['What the Mast Heard', 'Somebody has to climb up and turn off the antenna. Somebody already has.'],
        ],
      },
      {
        number: 2,
        released: '2022-11-04',
        episodes: [
          ['Relief Crew', 'A new team arrives to take over from people who are sure that they have only just come.'],
          ['Snow Blind', 'Nils walks forty steps to the generator and is gone for two days.'],
          ['Frequencies', 'Zola finds a weather report for tomorrow. It is right, apart from the part about her.'],
          [
            'Polar Noon',
            'For one minute in the middle of the night it gets light. Everybody sees something else in it.',
          ],
          [
            'The Long Relay',
            'A message must go around the world by hand, station by station, before the station hears of it.',
          ],
          [
            'Eleven Chairs',
            'Dinner is served. The cook has laid the table for the right number, and that is the trouble.',
          ],
        ],
      },
      {
        number: 3,
        released: '2024-01-12',
        episodes: [
          ['Thaw', 'In spring, the ice gives back a door with the station’s own number on it.'],
          ['The Other Logbook', 'Solveig reads what she will write, and decides to write something else.'],
          ['Whiteout', 'Two search parties look for each other and find a third.'],
          ['First Sun', 'The sun comes up. Not everybody wants it to.'],
        ],
      },
    ],
  },
  {
    name: 'Copper Street',
    art: 'copper-street',
    looks: ['still-copper-night', 'still-copper-cat', 'still-copper-snow'],
    endedIn: 2020,
    tagline: 'Thirty-two doors. No secrets. Well, thirty-two.',
    plot: 'The tenants of a street that is to be pulled down on Friday have been told so every Friday for nine years. They have made arrangements, most of them with each other.',
    genres: ['Comedy', 'Drama'],
    studio: 'Crown & Anchor',
    country: 'United Kingdom',
    rating: 'TV-PG',
    score: 8.2,
    directors: ['Maud Ellery', 'Dele Marsh'],
    writers: ['Pip Arden', 'Priya Vance'],
    cast: {
      'Marisol Quint': 'Dolores, number 4',
      'Samuel Okoro': 'Mr. Abiola, number 19',
      'Piotr Halloway': 'Kasper, number 7',
      'Johanna Reith': 'Mrs. Oakes, all numbers',
      'Pip Arden': 'The man from the council',
    },
    mood: 'playful',
    seasons: [
      {
        number: 0,
        released: '2019-12-24',
        episodes: [['Thirty-Two Puddings', 'Every door gets a pudding. One of them holds the keys to all the others.']],
      },
      {
        number: 1,
        released: '2018-04-06',
        episodes: [
          ['Friday', 'The bulldozer comes at eight. Mrs. Oakes offers its driver breakfast, and a room.'],
          ['The Wall Between', 'Numbers 6 and 7 find out that their wall is the only one that holds up the street.'],
          ['A Piano for Number Twelve', 'It fits through no door, so the street moves the door.'],
          ['Lost Cat, Found Cat', 'There is one cat, and there are five names for it.'],
          ['The Inspector’s Tea', 'The man from the council must find a fault. He finds his aunt.'],
        ],
      },
      {
        number: 2,
        released: '2019-04-05',
        episodes: [
          ['Also Friday', 'New year, new bulldozer, same breakfast.'],
          ['Power Cut', 'Thirty-two households share one extension lead and all that it brings to light.'],
          ['The Blue Door', 'Overnight, somebody has painted a door blue. It was not there before, either.'],
          ['Rent', 'Kasper pays with a painting. The painting shows where Dolores hides her money.'],
          ['Snow Day', 'Nobody can get out, and for once nobody has to pretend to want to.'],
        ],
      },
      {
        number: 3,
        released: '2020-04-03',
        episodes: [
          ['Protected', 'The street is put on the list of monuments. Now nothing may be repaired.'],
          ['The Understudy Cat', 'Number 19 gets a visitor who knows all five names.'],
          ['Number Nineteen', 'Mr. Abiola opens the door that he has kept shut since the first Friday.'],
          ['Saturday', 'Friday has passed. Nobody knows what comes next, so they have breakfast.'],
        ],
      },
    ],
  },
  {
    name: 'Harrow & Vale',
    art: 'harrow-vale',
    looks: ['still-harrow-key', 'still-harrow-letter', 'still-harrow-stairs'],
    tagline: 'She finds the truth. He finds the door.',
    plot: 'A forger who can’t lie and a detective who can’t tell colours share an office above a magnifying-glass shop. Between them, they have never missed a thing, apart from each other.',
    genres: ['Crime', 'Mystery'],
    studio: 'Eleventh Hour',
    country: 'Ireland',
    rating: 'TV-14',
    score: 8.4,
    directors: ['Kofi Lindqvist', 'Selim Aras'],
    writers: ['Edmund Farrow', 'Linnea Falk'],
    cast: {
      'Priya Vance': 'Imogen Harrow',
      'Jonas Hale': 'Ambrose Vale',
      'Ida Rosenkvist': 'Sergeant Quill',
      'Dele Marsh': 'The shopkeeper',
    },
    mood: 'jazz',
    watched: 3,
    seasons: [
      {
        number: 0,
        released: '2018-12-26',
        episodes: [['The Snow Globe Affair', 'A murder in a village that fits on a mantelpiece.']],
      },
      {
        number: 1,
        released: '2016-10-07',
        episodes: [
          ['A Study in Beige', 'Vale is sure that the red herring was green.'],
          ['The Honest Forger', 'Harrow is hired to prove that her best work is not by her.'],
          ['Eight Steps Down', 'A staircase has lost a step, and a banker has found it.'],
          ['The Unsent Letter', 'It was never posted, and yet it was answered.'],
        ],
      },
      {
        number: 2,
        released: '2018-10-05',
        episodes: [
          ['The Key to Nothing', 'A dead locksmith holds a key that fits every lock but his own.'],
          ['Two Alibis', 'Both suspects were with each other. Neither remembers it fondly.'],
          ['A Room Facing North', 'The witness saw everything in a mirror, in a room that has none.'],
          ['Vale & Harrow', 'The sign above the door has been turned around. So has the case.'],
        ],
      },
    ],
  },
  {
    name: 'Understory',
    art: 'understory',
    looks: ['still-understory-canopy', 'still-understory-autumn', 'still-understory-night'],
    endedIn: 2023,
    tagline: 'Everything happens below.',
    plot: 'A year on one square metre of forest floor: who lives there, who passes through, and who has been there all along and only now opens an eye.',
    genres: ['Documentary', 'Family'],
    studio: 'Paper Boat',
    country: 'Finland',
    rating: 'TV-G',
    score: 8.9,
    directors: ['Linnea Falk'],
    writers: ['Linnea Falk'],
    cast: { 'Dele Marsh': 'Narrator' },
    mood: 'piano',
    seasons: [
      {
        number: 1,
        released: '2023-03-20',
        episodes: [
          ['Leaf Litter', 'Spring begins under last year’s leaves, with an argument between two beetles.'],
          ['After Dark', 'The night shift arrives. It glows, and it is hungry.'],
          ['Canopy', 'What falls from forty metres up is weather to some and breakfast to others.'],
          ['Rust and Gold', 'Autumn lets go of everything at once. The metre is ready.'],
        ],
      },
    ],
  },
];
