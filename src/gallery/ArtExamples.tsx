import { type ReactNode, Suspense, use, useState } from 'react';
import { LongList } from '../core/LongList';
import { Backdrop, Card, type CardProps, CardRow, ListState, PageHeading, PosterGrid } from '../ui/cards';
import type { MenuAction } from '../ui/controls/MenuAction';
import { ProgressRing } from '../ui/controls/ProgressRing';
import { PageStackContext } from '../ui/PageStack';
import styles from './ArtExamples.module.css';
import { Example } from './Example';
import { loadSampleTitles } from './loadSampleTitles';
import { MediaRowExamples } from './MediaRowExamples';
import { PlayerExamples } from './PlayerExamples';
import { Screen } from './Screen';
import { Section } from './Section';

const LONG_TITLE = 'The Long and Winding Account of a Piano Tuner Who Never Once Looked Back '.repeat(3).slice(0, 200);
const MENU: MenuAction[] = [{ text: () => 'Play next', icon: 'playlist_add', run() {} }];
const GRID_LENGTH = 10_000;

const STAYING = { navigateToRoute() {}, push() {}, go() {}, back: () => false, isAt: () => false };

/** Pictures, and all that is made of them. */
export function ArtExamples() {
  return (
    <PageStackContext value={STAYING}>
      <Suspense fallback={<Section name="Cards">The sample library is being made…</Section>}>
        <MediaRowExamples />
        <PlayerExamples />
        <Examples />
      </Suspense>
    </PageStackContext>
  );
}

function Examples() {
  const { films, episodes, albums, backdrop } = use(loadSampleTitles());
  const [film, other] = films as [CardProps, CardProps];
  const examples: Record<string, CardProps> = {
    rest: { ...film, onPlay() {}, listMenu: () => MENU },
    unwatched: { ...other, isUnwatched: true },
    'partly played': { ...other, progress: 54 },
    'being refreshed': { ...other, isUnwatched: true, taskProgress: 40 },
    'on this device': { ...other, mark: 'download_done', isUnwatched: true },
    'on its way here': {
      ...other,
      transfer: {
        ring: <ProgressRing percent={62} label="Downloading" />,
        change: { text: () => 'Pause download', icon: 'pause', run() {} },
      },
    },
    'no picture': { ...other, picture: undefined, icon: 'movie' },
    '200 letters': { ...film, title: LONG_TITLE },
    album: { ...albums[0]!, shape: 'square' },
  };
  return (
    <>
      <Section name="Cards" rule="Focus frames picture and words. Marks sit in the corners, the picture stays whole.">
        {Object.entries(examples).map(([caption, card]) => (
          <Example key={caption} caption={caption}>
            <div className={styles.card}>
              <Card {...card} />
            </div>
          </Example>
        ))}
        {(['hover', 'focus'] as const).map(state => (
          <Example key={state} caption={state} state={state}>
            <div className={styles.card}>
              <Card {...other} isUnwatched />
            </div>
          </Example>
        ))}
      </Section>
      <Section name="Rows" rule="The next card shows that there is more.">
        <Screen>
          <CardRow title="Films" items={films} keyOf={keyOf} renderCard={renderCard} />
          <CardRow title="Continue watching" items={episodes} keyOf={keyOf} renderCard={renderThumb} shape="thumb" />
          <CardRow title="While it loads" keyOf={keyOf} renderCard={renderCard} />
        </Screen>
      </Section>
      <Section name="Lists" rule="Say what happened and offer the next step.">
        <Example caption="empty" width="narrow">
          <ListState look="empty" icon="movie" title="This library is empty" />
        </Example>
        <Example caption="nothing found" width="narrow">
          <ListState look="nothingFound" title="No Results" text="Use the tabs above to try other search types." />
        </Example>
        <Example caption="failed" width="narrow">
          <ListState look="failed" text="Could not fetch libraries" onRetry={() => {}} />
        </Example>
        <GridExample cards={films} />
      </Section>
      <Section name="Pictures behind words" rule="They dissolve, they don't end, and what stands on them stays dark.">
        {(['page', 'featured'] as const).map(look => (
          <Stage key={look} title={film.title}>
            <Backdrop picture={backdrop} look={look} />
          </Stage>
        ))}
        <Stage title="A cover in place of a landscape">
          <Backdrop picture={albums[0]!.picture} isCover />
        </Stage>
      </Section>
    </>
  );
}

const keyOf = (card: CardProps) => card.id;
const renderCard = (card: CardProps) => <Card {...card} />;
const renderThumb = (card: CardProps) => <Card {...card} shape="thumb" />;

function GridExample({ cards }: { cards: readonly CardProps[] }) {
  const [list] = useState(
    () =>
      new LongList(async (start, limit) => ({
        items: Array.from({ length: limit }, (_, index) => ({
          ...cards[(start + index) % cards.length]!,
          id: String(start + index),
          subtitle: String(start + index + 1),
        })),
        total: GRID_LENGTH,
      })),
  );
  return (
    <Screen>
      <PageHeading title="Movies" count={GRID_LENGTH.toLocaleString()} />
      <PosterGrid label="Movies" list={list} keyOf={keyOf} renderCard={renderCard} empty={null} />
    </Screen>
  );
}

const Stage = ({ title, children }: { title: string; children: ReactNode }) => (
  <Screen>
    <section className={styles.stage}>
      {children}
      <PageHeading title={title} />
    </section>
  </Screen>
);
