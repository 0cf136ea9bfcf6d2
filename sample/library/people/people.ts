interface Person {
  name: string;
  /** File name of the portrait, without its ending. */
  portrait?: string;
  born?: string;
  from?: string;
  life: string;
}

export const PEOPLE: Person[] = [
  {
    name: 'Ines Okafor',
    portrait: 'person-7',
    born: '1974-03-02',
    from: 'Porto, Portugal',
    life: 'Ines Okafor was a ship’s radio officer for nine years before she made her first film with the pension money.',
  },
];
