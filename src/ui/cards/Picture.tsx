import { isBlurhashValid } from 'blurhash';
import { atom, useAtomValue } from 'jotai';
import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { clientSettingsAtom } from '../../core/clientSettings';
import { Icon, type IconName } from '../Icon';
import { blurPicture } from './blurPicture';
import styles from './Picture.module.css';
import { pictureAddress } from './pictureAddress';
import { pictureTriesAtom } from './pictureTriesAtom';
import { useShownWidth } from './useShownWidth';

/** Those of an 8K screen, and some more. A file of 100 KB can hold ten times as many, and each takes four bytes. */
const MOST_POINTS = 40_000_000;

const BEST_QUALITY = 96;
const hqPostersAtom = atom(get => get(clientSettingsAtom).hqPosters);

/** A server that hung for a moment may have it now. Each time it takes twice as long, as most will never come. */
const TRY_AGAIN_MS = 5000;

export interface PictureSource {
  /** As the server has it, in its full size. */
  url: string;
  blurHash?: string;
  /** It is shown whole, and nothing of it is cut off. */
  isLogo?: boolean;
}

interface PictureProps {
  picture?: PictureSource;
  /** Stands in the place of a missing picture, and of one that is long in coming and has no blur hash. */
  icon?: IconName;
  /** In place of the icon. It fills its place. */
  standIn?: ReactNode;
  /** Of the place that it fills, as width by height. */
  aspectRatio?: number;
  /** What it shows, where no words beside it say so. */
  label?: string;
  /** Behind words: where it can't be loaded, its colours stay, without an icon. */
  isBehindWords?: boolean;
  /** It can't be loaded. */
  onMissing?(): void;
}

/** Fills its place: with the colours of the blur hash until the picture is there, which then fades in. */
export function Picture({ picture, ...rest }: PictureProps) {
  if (!picture) return <MissingPicture {...rest} />;
  return <KnownPicture key={picture.url} {...picture} {...rest} />;
}

function KnownPicture(props: PictureSource & PictureProps) {
  const { url, blurHash, isLogo, label = '', icon, standIn, isBehindWords, onMissing } = props;
  const aspectRatio = isLogo ? undefined : props.aspectRatio;
  const [width, place] = useShownWidth();
  const tries = useAtomValue(pictureTriesAtom);
  const quality = useAtomValue(hqPostersAtom) ? BEST_QUALITY : undefined;
  const [failed, setFailed] = useState<{ times: number; tries?: number }>({ times: 0 });
  const [shown, setShown] = useState<string>();
  const isMissing = failed.tries === tries;
  useEffect(() => {
    if (!isMissing) return;
    const { times } = failed;
    const timer = setTimeout(() => setFailed({ times }), TRY_AGAIN_MS * 2 ** (times - 1));
    return () => clearTimeout(timer);
  }, [isMissing, failed]);
  const miss = () => {
    if (shown) return;
    setFailed(({ times }) => ({ times: times + 1, tries }));
    onMissing?.();
  };
  const blur = useMemo(() => blurHash && `url(${blurPicture(blurHash, isBehindWords)})`, [blurHash, isBehindWords]);
  const waiting = !blur && (standIn ?? (icon && <Icon name={icon} className={styles.icon} />));
  const isMaybeLate = failed.times === 1 && !standIn && blurHash && isBlurhashValid(blurHash).result;
  if (isMissing && !isBehindWords && !isMaybeLate)
    return <MissingPicture icon={icon} standIn={standIn} label={label} />;
  const wanted = width > 0 && !isMissing ? pictureAddress(url, width, { aspectRatio, quality }) : undefined;
  // Where the window grows, the small one stays until the large one is there.
  const sources = [...new Set([shown, wanted])].filter(source => source !== undefined);
  return (
    <span
      ref={place}
      className={`${styles.place} ${shown ? styles.covered : ''} ${isLogo ? styles.logo : ''}`}
      style={{ backgroundImage: blur }}
      data-covered={shown ? '' : undefined}
    >
      {waiting && <span className={styles.waiting}>{waiting}</span>}
      {sources.map(source => (
        <img
          key={source}
          loading="lazy"
          decoding="async"
          draggable={false}
          src={source}
          alt={label}
          onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) =>
            naturalWidth * naturalHeight > MOST_POINTS ? miss() : setShown(source)
          }
          onError={miss}
        />
      ))}
    </span>
  );
}

function MissingPicture({ icon = 'image', standIn, label }: Pick<PictureProps, 'icon' | 'standIn' | 'label'>) {
  if (standIn) return <span className={styles.place}>{standIn}</span>;
  return (
    <span className={`${styles.place} ${styles.missing}`}>
      <Icon name={icon} label={label || undefined} className={styles.icon} />
    </span>
  );
}
