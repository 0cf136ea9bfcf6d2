import type { CardProps, PictureSource } from '../ui/cards';

/** What the examples read of a title. */
interface Item {
  Id: string;
  Name: string;
  Type: string;
  ProductionYear?: number;
  ImageTags: Record<string, string>;
  BackdropImageTags: string[];
  ImageBlurHashes: Record<string, Record<string, string>>;
}

let titles: ReturnType<typeof askTitles> | undefined;

/** Cards of the sample library, the same for all that show them. */
export const loadSampleTitles = () => (titles ??= askTitles());

async function askTitles() {
  const answer = await fetch('titles');
  const { server, items }: { server: string; items: Item[] } = await answer.json();

  const pictureOf = ({ Id, ImageBlurHashes }: Item, type: string, tag: string): PictureSource => ({
    url: `${server}/Items/${Id}/Images/${type}?tag=${tag}`,
    blurHash: ImageBlurHashes[type]?.[tag],
  });
  const cardsOf = (type: string): CardProps[] =>
    items
      .filter(item => item.Type === type && item.ImageTags.Primary)
      .map(item => ({
        id: item.Id,
        title: item.Name,
        subtitle: String(item.ProductionYear ?? ''),
        picture: pictureOf(item, 'Primary', item.ImageTags.Primary!),
        to: `/item/${item.Id}`,
      }));
  const withBackdrop = items.find(item => item.BackdropImageTags.length > 0)!;
  return {
    films: cardsOf('Movie'),
    episodes: cardsOf('Episode'),
    albums: cardsOf('MusicAlbum'),
    backdrop: pictureOf(withBackdrop, 'Backdrop', withBackdrop.BackdropImageTags[0]!),
  };
}
