import { type ReactNode, use, useState } from 'react';
import { Picture } from '../ui/cards';
import { IconButton } from '../ui/controls/IconButton';
import { BarRow } from '../ui/player/BarRow';
import { PlayerFrame } from '../ui/player/PlayerFrame';
import { SeekSlider } from '../ui/player/SeekSlider';
import { useControls } from '../ui/player/useControls';
import { loadSampleTitles } from './loadSampleTitles';
import styles from './PlayerExamples.module.css';
import { Section } from './Section';

const PAGES = 312;
const doNothing = () => {};
const transport = (
  <>
    <IconButton icon="skip_previous" label="Previous" />
    <IconButton icon="pause" label="Pause" data-main="" />
    <IconButton icon="skip_next" label="Next" />
  </>
);

export function PlayerExamples() {
  const { backdrop } = use(loadSampleTitles());
  const slider = <PageSlider />;
  return (
    <Section name="Player frame" rule="Bars get out of the way, and come back at a touch.">
      <Player picture={backdrop}>
        {areShown => (
          <PlayerFrame
            areShown={areShown}
            title="Polar Noon"
            note="Ends at 9:35 PM"
            onLeave={doNothing}
            actions={<IconButton icon="info" label="Playback information" />}
          >
            {slider}
            <BarRow start={transport} end={<IconButton icon="subtitles" label="Subtitles" data-on="" />} />
          </PlayerFrame>
        )}
      </Player>
      <Player picture={backdrop}>
        {() => (
          <PlayerFrame ground="none" onLeave={doNothing}>
            {slider}
            <BarRow start="42:18" middle={transport} end="2:04:31" />
          </PlayerFrame>
        )}
      </Player>
      <Player>
        {areShown => (
          <PlayerFrame areShown={areShown} ground="bars" title="The Salt Lantern" leave="close" onLeave={doNothing}>
            <BarRow
              middle={
                <>
                  <IconButton icon="text_decrease" label="Smaller letters" />
                  <IconButton icon="text_increase" label="Larger letters" />
                  <IconButton icon="toc" label="Contents" />
                </>
              }
            />
          </PlayerFrame>
        )}
      </Player>
    </Section>
  );
}

interface PlayerProps {
  picture?: { url: string };
  children(areShown: boolean): ReactNode;
}

function Player({ picture, children }: PlayerProps) {
  const { areShown, listeners } = useControls({ isPaused: true });
  return (
    <div className={picture ? styles.film : styles.book} {...listeners}>
      {picture && <Picture picture={picture} />}
      {children(areShown)}
    </div>
  );
}

function PageSlider() {
  const [page, setPage] = useState(100);
  const describe = (place: number) => `Page ${Math.round(place)}`;
  return <SeekSlider label="Page" value={page} length={PAGES} step={1} describe={describe} onSeek={setPage} />;
}
