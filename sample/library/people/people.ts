/**
 * Holds the people who act in, write and direct the films and series, as plain data.
 * describePeople goes through the list once, looks up each portrait by its file name, matches the
 * described pictures to the people by index, and answers a map by name. Casts and crews refer to
 * people by that name too, so the name is the only link between a life told here and a role listed
 * elsewhere. The other fields are only shown, apart from the portrait, which has to match a
 * picture in the art folder.
 */
interface Person {
  /**
   * Has to be unique, because a later entry of the same name would replace the earlier one in the
   * map of describePeople. It also has to be spelled exactly as in the casts and crews: listCast
   * makes a person's id from "Person/" and this name, so another spelling gives another id.
   */
  name: string;
  /** File name of the portrait, without its ending. */
  portrait: string;
  /**
   * Year, month and day with hyphens, and with zeros in front, as describePeople works on the text
   * without parsing it. It appends a time for the premiere date and cuts off the first four
   * characters for the year: "1981-02-14" becomes "1981-02-14T00:00:00.0000000Z" and 1981.
   */
  born: string;
  /**
   * Town and country in one text. It is not split, but becomes the only entry of
   * ProductionLocations.
   */
  from: string;
  /**
   * Shown as the person's overview, word for word.
   */
  life: string;
}

/**
 * The order decides nothing but the order of the map that describePeople makes. The numbers of the
 * portraits happen to follow it, but each one is looked up by its own file name, so entries can be
 * moved without renaming pictures. A new person needs a new portrait as a webp file.
 */
export const PEOPLE: Person[] = [
  {
    name: 'Wren Castellane',
    portrait: 'person-1',
    born: '1981-02-14',
    from: 'Tulsa, United States',
    life: 'Wren Castellane wrote weather reports for a local station and was let go for their endings. "Kestrel Road" is the first film that she also directed.',
  },
  {
    name: 'Ada Morrow',
    portrait: 'person-2',
    born: '1979-07-30',
    from: 'Bristol, United Kingdom',
    life: 'Ada Morrow came to acting by way of a ferry company, whose safety film made her a local celebrity. She still does her own rowing.',
  },
  {
    name: 'Linnea Falk',
    portrait: 'person-3',
    born: '1988-05-03',
    from: 'Umeå, Sweden',
    life: 'Linnea Falk acts in summer and writes in winter. "A Map of Quiet Rivers" took her four winters.',
  },
  {
    name: 'Samuel Okoro',
    portrait: 'person-4',
    born: '1969-11-21',
    from: 'Lagos, Nigeria',
    life: 'Samuel Okoro has played harbour masters in five films and holds a licence for it. He directed "Fathom Line" mostly under water.',
  },
  {
    name: 'Tomasz Weir',
    portrait: 'person-5',
    born: '1972-01-09',
    from: 'Gdynia, Poland',
    life: 'Tomasz Weir speaks little on the screen and less beside it. He repairs clocks.',
  },
  {
    name: 'Johanna Reith',
    portrait: 'person-6',
    born: '1951-08-17',
    from: 'Graz, Austria',
    life: 'Johanna Reith has been on stage for fifty years, eleven of them as an understudy, which she made into a film.',
  },
  {
    name: 'Ines Okafor',
    portrait: 'person-7',
    born: '1974-03-02',
    from: 'Porto, Portugal',
    life: 'Ines Okafor was a ship’s radio officer for nine years before she made her first film. She tests every script by reading it to somebody who is steering.',
  },
  {
    name: 'Maud Ellery',
    portrait: 'person-8',
    born: '1977-12-01',
    from: 'Galway, Ireland',
    life: 'Maud Ellery plays people who know more than they say, and directs children, who say more than they know.',
  },
  {
    name: 'Dele Marsh',
    portrait: 'person-9',
    born: '1984-06-25',
    from: 'Leeds, United Kingdom',
    life: 'Dele Marsh has a voice that everybody knows and a face that nobody recognises, and likes it that way.',
  },
  {
    name: 'Piotr Halloway',
    portrait: 'person-10',
    born: '1986-09-12',
    from: 'Kraków, Poland',
    life: 'Piotr Halloway learned the violin for a single scene, and has been asked to stop practising since.',
  },
  {
    name: 'Marisol Quint',
    portrait: 'person-11',
    born: '1982-04-04',
    from: 'Valparaíso, Chile',
    life: 'Marisol Quint collects lost property from railway stations. Some of it became "The Last Tram to Velm".',
  },
  {
    name: 'Jonas Hale',
    portrait: 'person-12',
    born: '1949-10-19',
    from: 'Bath, United Kingdom',
    life: 'Jonas Hale has been the mysterious stranger in twenty-two films and one advertisement for soup.',
  },
  {
    name: 'Kofi Lindqvist',
    portrait: 'person-13',
    born: '1990-03-28',
    from: 'Gothenburg, Sweden',
    life: 'Kofi Lindqvist folds paper while he thinks. The tigers of his first film are his own.',
  },
  {
    name: 'Ruth Adeyemi',
    portrait: 'person-14',
    born: '1978-01-16',
    from: 'Ibadan, Nigeria',
    life: 'Ruth Adeyemi drove a tram for two years to pay for drama school, and passed the exam again for the part.',
  },
  {
    name: 'Ida Rosenkvist',
    portrait: 'person-15',
    born: '1987-11-05',
    from: 'Bergen, Norway',
    life: 'Ida Rosenkvist grew up in a cabin without electricity and has slept with the light on ever since.',
  },
  {
    name: 'Selim Aras',
    portrait: 'person-16',
    born: '1975-05-22',
    from: 'Mardin, Turkey',
    life: 'Selim Aras was a land surveyor. He says that films and maps lie in the same places.',
  },
  {
    name: 'Mattis Lindqvist',
    portrait: 'person-17',
    born: '1985-02-07',
    from: 'Kiruna, Sweden',
    life: 'Mattis Lindqvist films in snow, on principle and on foot.',
  },
  {
    name: 'Priya Vance',
    portrait: 'person-18',
    born: '1991-08-08',
    from: 'Toronto, Canada',
    life: 'Priya Vance wrote her first script on the back of her own contract, and had to buy it back.',
  },
  {
    name: 'Noor Haddad',
    portrait: 'person-19',
    born: '1983-12-30',
    from: 'Amman, Jordan',
    life: 'Noor Haddad studied astronomy until it got too cheerful.',
  },
  {
    name: 'Edmund Farrow',
    portrait: 'person-20',
    born: '1944-06-11',
    from: 'Ludlow, United Kingdom',
    life: 'Edmund Farrow has written ghost stories for sixty years and maintains that he doesn’t believe a word of them after lunch.',
  },
  {
    name: 'Thandi Moyo',
    portrait: 'person-21',
    born: '1992-04-27',
    from: 'Bulawayo, Zimbabwe',
    life: 'Thandi Moyo can hold her breath for five minutes and her tongue for about one.',
  },
  {
    name: 'Pip Arden',
    portrait: 'person-22',
    born: '1989-09-09',
    from: 'Cork, Ireland',
    life: 'Pip Arden draws, writes and voices most of what lives in a pond.',
  },
];
