import { LYRICS } from './lyrics';
import type { Style } from './Style';

export interface Album {
  name: string;
  artist: string;
  year: number;
  genres: string[];
  /** File name of the cover. */
  cover: string;
  /** The part of the cover that stands for the artist: left, top and size. */
  portrait: [left: number, top: number, size: number];
  /** File name of a wide picture of the artist. */
  landscape?: string;
  overview: string;
  aboutArtist: string;
  format: 'mp3' | 'flac' | 'alac' | 'opus' | 'ogg' | 'aac';
  discs: Song[][];
  style: Style;
}

export interface Song {
  name: string;
  /** Whose song it is, on a sampler. */
  singer?: string;
  /** Plays on this song beside the album's own artist. */
  guest?: string;
  /** Without times, the words can be read but don't follow the song. */
  words?: { lines: string[]; timed: boolean };
}

const timed = (lines: string[]) => ({ words: { lines, timed: true } });

export const ALBUMS: Album[] = [
  {
    name: 'Paper Moons',
    artist: 'Oona Vesper',
    year: 2021,
    genres: ['Dream Pop'],
    cover: 'album-paper-moons.webp',
    portrait: [120, 100, 250],
    overview: 'Five songs from a winter in one room, with the heating broken and a borrowed synthesizer.',
    aboutArtist: 'Oona Vesper writes at night and records before breakfast. She used to repair church organs.',
    format: 'flac',
    discs: [
      [
        { name: 'Paper Moons', ...timed(LYRICS.paperMoons) },
        { name: 'Lantern Street', ...timed(LYRICS.lanternStreet) },
        { name: 'Soft Static' },
        { name: 'The Year We Kept the Windows Open', ...timed(LYRICS.windowsOpen) },
        { name: 'Apricot' },
      ],
    ],
    style: {
      beatsPerMinute: [93, 102],
      scale: 'major',
      progressions: ['1564', '1465', '6415', '4163'],
      chords: { instrument: 'electricPiano', pattern: 'halves', level: 0.16 },
      melody: { instrument: 'synth', rhythms: 'singing', level: 0.3 },
      second: 'bell',
      bass: { instrument: 'synthBass', pattern: 'fifths', level: 0.2 },
      drums: 'lazy',
      carpet: { instrument: 'pad', level: 0.05 },
      room: 0.8,
    },
  },
  {
    name: 'Night Ferry',
    artist: 'Ada Quill Trio',
    year: 2018,
    genres: ['Jazz'],
    cover: 'album-night-ferry.webp',
    portrait: [40, 60, 250],
    overview: 'Recorded after closing time in the restaurant of the Sunday boat, with the engine left running.',
    aboutArtist: 'Ada Quill on piano, with double bass and brushes. They met as the ship’s band and stayed aboard.',
    format: 'mp3',
    discs: [
      [
        { name: 'Harbour Blue' },
        { name: 'Second Deck, Port Side' },
        { name: 'Ada’s Umbrella' },
        { name: 'Gulls at Four' },
        { name: 'Last Boat, First Light', ...timed(LYRICS.lastBoat) },
      ],
    ],
    style: {
      beatsPerMinute: [92, 126],
      swing: 0.16,
      scale: 'dorian',
      progressions: ['1414', '14736251', '2516', '1425'],
      seventhChords: true,
      chords: { instrument: 'piano', pattern: 'comping', level: 0.14 },
      melody: { instrument: 'piano', rhythms: 'lively', level: 0.3 },
      second: 'vibraphone',
      bass: { instrument: 'uprightBass', pattern: 'walking', level: 0.42 },
      drums: 'brushes',
      room: 0.35,
    },
  },
  {
    name: 'Four Rooms',
    artist: 'The Halden Quartet',
    year: 2014,
    genres: ['Classical'],
    cover: 'album-four-rooms.webp',
    portrait: [0, 0, 250],
    overview: 'A string quartet in four colours. Each movement was written for the light of one room.',
    aboutArtist: 'Two violins, a viola and a cello from the old customs house in Halden.',
    format: 'alac',
    discs: [
      [
        { name: 'String Quartet No. 2 in D minor, Op. 14: I. The Red Room. Allegro ma non troppo' },
        { name: 'String Quartet No. 2 in D minor, Op. 14: II. The Yellow Room. Andante' },
        { name: 'String Quartet No. 2 in D minor, Op. 14: III. The Green Room. Menuetto – Trio' },
        { name: 'String Quartet No. 2 in D minor, Op. 14: IV. The White Room. Adagio' },
      ],
    ],
    style: {
      beatsPerMinute: [84, 106],
      beatsPerBar: 3,
      scale: 'minor',
      progressions: ['14516451', '16451451', '37364115', '1451'],
      chords: { instrument: 'strings', pattern: 'waltz', level: 0.1 },
      melody: { instrument: 'strings', rhythms: 'waltz', level: 0.24 },
      bass: { instrument: 'strings', pattern: 'held', level: 0.22 },
      room: 0.7,
    },
  },
  {
    name: 'Postcards from the Ring Road',
    artist: 'Marrow Lane',
    year: 2016,
    genres: ['Folk', 'Indie'],
    cover: 'album-ring-road.webp',
    portrait: [230, 40, 260],
    landscape: 'backdrop-marrow-lane.webp',
    overview: 'One lap around the city in both directions: the first disc drives out, the second comes home.',
    aboutArtist: 'Two brothers, their neighbour and a van that has seen every junction of the A10.',
    format: 'mp3',
    discs: [
      [
        { name: 'Junction One', ...timed(LYRICS.junctionOne) },
        { name: 'Petrol Station Roses', ...timed(LYRICS.roses) },
        { name: 'Hard Shoulder' },
        { name: 'Mira’s Radio' },
      ],
      [
        { name: 'Junction Nine' },
        { name: 'Postcard to No One', words: { lines: LYRICS.postcard, timed: false } },
        { name: 'Lay-By' },
        { name: 'Home by the Long Way', ...timed(LYRICS.longWay) },
      ],
    ],
    style: {
      beatsPerMinute: [98, 122],
      scale: 'major',
      progressions: ['1415', '1645', '1546', '4156'],
      chords: { instrument: 'steelGuitar', pattern: 'strumming', level: 0.13 },
      melody: { instrument: 'steelGuitar', rhythms: 'singing', level: 0.34 },
      second: 'flute',
      bass: { instrument: 'uprightBass', pattern: 'fifths', level: 0.42 },
      drums: 'shaker',
      room: 0.3,
    },
  },
  {
    name: 'Piano for Rain',
    artist: 'Ilse Brandt',
    year: 2020,
    genres: ['Classical', 'Ambient'],
    cover: 'album-piano-for-rain.webp',
    portrait: [60, 240, 260],
    overview: 'An upright piano beside an open window. The weather was not edited.',
    aboutArtist: 'Ilse Brandt teaches piano on weekdays and plays for herself when it rains.',
    format: 'flac',
    discs: [
      [
        { name: 'Drizzle on Tin' },
        { name: 'Gutter Song' },
        { name: 'The Umbrella Stand' },
        { name: 'Eleven Minutes Till the Storm' },
        { name: 'Afterwards, the Street' },
      ],
    ],
    style: {
      beatsPerMinute: [66, 84],
      scale: 'minor',
      progressions: ['1637', '1473', '6371', '4163'],
      chords: { instrument: 'piano', pattern: 'rolling', level: 0.17 },
      melody: { instrument: 'piano', rhythms: 'calm', level: 0.34 },
      bass: { instrument: 'piano', pattern: 'held', level: 0.2 },
      room: 0.6,
      air: 'rain',
    },
  },
  {
    name: 'Upward',
    artist: 'Kite Season',
    year: 2023,
    genres: ['Indie', 'Pop'],
    cover: 'album-upward.webp',
    portrait: [180, 240, 240],
    overview: 'Made for open car windows and the first warm Saturday of the year.',
    aboutArtist: 'Four friends from the same hill. They still have the kites.',
    format: 'aac',
    discs: [
      [
        { name: 'Upward', ...timed(LYRICS.upward) },
        { name: 'Loose String', guest: 'Oona Vesper', ...timed(LYRICS.looseString) },
        { name: 'Red Diamond, White Tail' },
        { name: 'Good Wind' },
        { name: 'Landing' },
      ],
    ],
    style: {
      beatsPerMinute: [112, 128],
      scale: 'major',
      progressions: ['1564', '6415', '4516', '1345'],
      chords: { instrument: 'steelGuitar', pattern: 'pulse', level: 0.11 },
      melody: { instrument: 'synth', rhythms: 'singing', level: 0.28 },
      second: 'vibraphone',
      bass: { instrument: 'synthBass', pattern: 'eighths', level: 0.2 },
      drums: 'pop',
      carpet: { instrument: 'strings', level: 0.03 },
      room: 0.4,
    },
  },
  {
    name: 'Cal y Mar',
    artist: 'Tomás Arroyo',
    year: 2012,
    genres: ['Flamenco'],
    cover: 'album-cal-y-mar.webp',
    portrait: [230, 100, 240],
    overview: 'Lime-washed walls, one guitar, and the sea coming in through the door.',
    aboutArtist: 'Tomás Arroyo builds guitars in Cádiz. Every record is played on the newest one.',
    format: 'ogg',
    discs: [
      [
        { name: 'Cal y Mar' },
        { name: 'La puerta azul', ...timed(LYRICS.puertaAzul) },
        { name: 'Siesta' },
        { name: 'Barca sin remo' },
        { name: 'Limones' },
      ],
    ],
    style: {
      beatsPerMinute: [94, 118],
      scale: 'phrygian',
      progressions: ['4321', '1217', '1213', '6321'],
      chords: { instrument: 'nylonGuitar', pattern: 'picking', level: 0.24 },
      melody: { instrument: 'nylonGuitar', rhythms: 'lively', level: 0.4 },
      bass: { instrument: 'nylonGuitar', pattern: 'held', level: 0.3 },
      drums: 'shaker',
      room: 0.35,
      air: 'sea',
    },
  },
  {
    name: 'Afterglow Index',
    artist: 'Lumen Park',
    year: 2024,
    genres: ['Electronic'],
    cover: 'album-afterglow.webp',
    portrait: [120, 120, 250],
    overview: 'Songs sorted by colour temperature, from the last tram to the first.',
    aboutArtist: 'Lumen Park programs street lights by day.',
    format: 'opus',
    discs: [
      [
        { name: 'Index' },
        { name: 'Neon, Dimming' },
        { name: 'Magenta Hour' },
        { name: 'Night Bus Theory' },
        { name: 'Afterglow' },
      ],
    ],
    style: {
      beatsPerMinute: [116, 124],
      scale: 'minor',
      progressions: ['1637', '6731', '1463', '4673'],
      chords: { instrument: 'synth', pattern: 'offBeat', level: 0.07 },
      melody: { instrument: 'electricPiano', rhythms: 'singing', level: 0.26 },
      second: 'synth',
      bass: { instrument: 'synthBass', pattern: 'syncopated', level: 0.26 },
      drums: 'dance',
      carpet: { instrument: 'pad', level: 0.06 },
      room: 0.6,
    },
  },
  {
    name: 'Minor Repairs',
    artist: 'Various Artists',
    year: 2019,
    genres: ['Lo-Fi', 'Instrumental'],
    cover: 'album-minor-repairs.webp',
    portrait: [60, 200, 250],
    overview: 'Five neighbours fix small things, with a beat for each: a lamp, a bicycle, an afternoon.',
    aboutArtist: 'Whoever had a screwdriver and an afternoon to spare.',
    format: 'mp3',
    discs: [
      [
        { name: 'Out of Office', singer: 'Field Office' },
        { name: 'Minor Repairs', singer: 'Bram Ottersley' },
        { name: 'Loose Screw', singer: 'Glue Weather' },
        { name: 'Tea at the Desk', singer: 'Oona Vesper' },
        { name: 'Return to Sender', singer: 'Lumen Park' },
      ],
    ],
    style: {
      beatsPerMinute: [74, 86],
      swing: 0.1,
      scale: 'dorian',
      progressions: ['2514', '1473', '4361', '1625'],
      seventhChords: true,
      chords: { instrument: 'electricPiano', pattern: 'comping', level: 0.17 },
      melody: { instrument: 'vibraphone', rhythms: 'calm', level: 0.26 },
      second: 'nylonGuitar',
      bass: { instrument: 'uprightBass', pattern: 'syncopated', level: 0.4 },
      drums: 'lazy',
      room: 0.3,
      air: 'crackle',
    },
  },
  {
    name: 'Contour',
    artist: 'Sister Cartography',
    year: 2022,
    genres: ['Ambient'],
    cover: 'album-contour.webp',
    portrait: [90, 140, 240],
    overview: 'Slow music along the lines of a map that shows no roads.',
    aboutArtist: 'Two surveyors who carry a recorder, a bell and far too many batteries.',
    format: 'opus',
    discs: [
      [
        { name: 'Isobar' },
        { name: 'Ridge, Descending' },
        { name: 'Unnamed Lake' },
        { name: 'Legend' },
        { name: 'Scale 1:25,000', guest: 'Ilse Brandt' },
      ],
    ],
    style: {
      beatsPerMinute: [58, 66],
      scale: 'lydian',
      progressions: ['1254', '1362', '6251', '1526'],
      chords: { instrument: 'pad', pattern: 'held', level: 0.13 },
      melody: { instrument: 'bell', rhythms: 'calm', level: 0.24 },
      second: 'flute',
      carpet: { instrument: 'strings', level: 0.02 },
      room: 1,
      air: 'sea',
    },
  },
];
