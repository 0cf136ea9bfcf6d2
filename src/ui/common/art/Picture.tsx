import { useMemo, useRef, useState } from 'react';
import { Icon, type IconName } from '../Icon';
import { blurPicture } from './blurPicture';
import styles from './Picture.module.css';
import { pictureAddress } from './pictureAddress';
import { useShownWidth } from './useShownWidth';

export interface PictureSource {
  /** As the server has it, in its full size. */
  url: string;
  blurHash?: string;
}

interface PictureProps {
  picture?: PictureSource;
  /** Stands in the place of a missing picture. */
  icon?: IconName;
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
  const { url, blurHash, aspectRatio, label = '', icon, isBehindWords, onMissing } = props;
  const place = useRef<HTMLSpanElement>(null);
  const width = useShownWidth(place);
  const [state, setState] = useState<'loading' | 'shown' | 'missing'>('loading');
  const blur = useMemo(() => blurHash && `url(${blurPicture(blurHash)})`, [blurHash]);
  if (state === 'missing' && !isBehindWords) return <MissingPicture icon={icon} label={label} />;
  return (
    <span ref={place} className={styles.place} style={{ backgroundImage: blur }}>
      {width > 0 && state !== 'missing' && (
        <img
          loading="lazy"
          decoding="async"
          draggable={false}
          src={pictureAddress(url, width, aspectRatio)}
          alt={label}
          className={state === 'shown' ? styles.shown : undefined}
          onLoad={() => setState('shown')}
          onError={() => {
            setState('missing');
            onMissing?.();
          }}
        />
      )}
    </span>
  );
}

function MissingPicture({ icon = 'image', label }: Pick<PictureProps, 'icon' | 'label'>) {
  return (
    <span className={`${styles.place} ${styles.missing}`}>
      <Icon name={icon} label={label || undefined} className={styles.icon} />
    </span>
  );
}
