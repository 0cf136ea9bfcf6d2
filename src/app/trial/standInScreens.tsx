import type { ReactNode } from 'react';
import { texts } from '../../l10n';
import { locationOf, type Screens } from '../../pages';
import { Backdrop, Card, type CardProps, CardRow, PageHeading, type PictureSource } from '../../ui/cards';
import { PlayButton } from '../../ui/controls/PlayButton';
import { PageLink } from '../../ui/PageLink';
import { usePageBackdrop } from '../../ui/usePageBackdrop';
import { usePageTitle } from '../../ui/usePageTitle';
import styles from './standInScreens.module.css';

/** What the pages show. */
export interface Titles {
  films: CardProps[];
  episodes: CardProps[];
  backdrop?: PictureSource;
}

/** Simple pages in place of the real ones, to see and test the frame around them. */
export function createStandInScreens(titles: Titles): Screens {
  return {
    home: () => <Home {...titles} />,
    item: () => <Item {...titles} />,
    library: () => <Page title={texts.movies} films={titles.films} />,
    search: () => <Page title={texts.search} films={titles.films} />,
    settings: () => <Page title={texts.settings} />,
    calendar: () => <Page title={texts.calendar} />,
    discover: () => <Page title={texts.discover} />,
    downloads: () => <Page title={texts.downloads} />,
    onboarding: () => <Page title={texts.whatsNew} />,
    serverLogin: () => <Page title={texts.login} />,
  };
}

function Home({ films, episodes, backdrop }: Titles) {
  usePageTitle(texts.home);
  return (
    <>
      <section className={styles.featured}>
        {backdrop && <Backdrop picture={backdrop} look="featured" />}
        <h1 className={styles.title}>{films[0]?.title ?? texts.home}</h1>
        <Actions>
          <PageLink to={locationOf('item', { itemId: '1' })} data-key="info" className={styles.link}>
            {texts.moreInfo}
          </PageLink>
        </Actions>
      </section>
      <Row title={texts.continueWatching} cards={episodes} shape="thumb" />
      <Row title={texts.latestLibrary(texts.movies)} cards={films} />
    </>
  );
}

function Item({ films, backdrop }: Titles) {
  const title = films[0]?.title ?? texts.movies;
  usePageTitle(title);
  usePageBackdrop(backdrop?.blurHash);
  return (
    <article className={styles.item}>
      {backdrop && <Backdrop picture={backdrop} />}
      <h1 className={styles.title}>{title}</h1>
      <Actions />
      <Row title={texts.youMayAlsoLike} cards={films} />
    </article>
  );
}

function Page({ title, films = [] }: { title: string; films?: CardProps[] }) {
  usePageTitle(title);
  return (
    <>
      <PageHeading title={title} />
      <Actions />
      <Row title={texts.youMayAlsoLike} cards={films} />
    </>
  );
}

function Actions({ children }: { children?: ReactNode }) {
  return (
    <div className={styles.actions}>
      <PlayButton label={texts.play} onClick={() => {}} />
      {children}
    </div>
  );
}

function Row({ title, cards, shape }: { title: string; cards: CardProps[]; shape?: CardProps['shape'] }) {
  if (cards.length === 0) return null;
  return (
    <CardRow title={title} items={cards} keyOf={keyOf} shape={shape} renderCard={shape ? renderThumb : renderCard} />
  );
}

const keyOf = (card: CardProps) => card.id;
const renderCard = (card: CardProps) => <Card {...card} />;
const renderThumb = (card: CardProps) => <Card {...card} shape="thumb" />;
