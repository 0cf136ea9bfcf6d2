import { useState } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { buildItemRoute } from '../../pages';
import { Picture } from '../../ui/cards';
import { PageLink } from '../../ui/PageLink';
import { pictureOf, useLogoBackdrop } from '../items';
import styles from './FeaturedTitle.module.css';

/** The title as its makers drew it, else in our letters. An episode goes by the name of its series. */
export function FeaturedTitle({ item }: { item: BaseItemDto }) {
  const logo = pictureOf(item, 'logo');
  const colour = useLogoBackdrop(item);
  const [missingLogo, setMissingLogo] = useState<string>();
  const { title = '', subtitle, to } = wordsOf(item);
  return (
    <div>
      <PageLink to={to} data-skip="" tabIndex={-1}>
        {logo && logo.url !== missingLogo ? (
          <span className={styles.logo} style={{ '--logo-colour': colour } as object}>
            <Picture picture={logo} label={title} onMissing={() => setMissingLogo(logo.url)} />
          </span>
        ) : (
          <span className={styles.title}>{title}</span>
        )}
      </PageLink>
      {subtitle && <p className={styles.subtitle}>{subtitle}</p>}
    </div>
  );
}

function wordsOf(item: BaseItemDto): { title?: string; subtitle?: string; to: string } {
  const { type, name, albumArtist, albumArtists, artists, seriesName, seriesId } = item;
  const to = buildItemRoute(item);
  switch (type) {
    case 'musicAlbum':
      return {
        title: albumArtist ?? name,
        subtitle: name,
        to: albumArtists?.[0] ? buildItemRoute(albumArtists[0], 'musicArtist') : to,
      };
    case 'episode':
      return {
        title: seriesName ?? name,
        subtitle: name,
        to: seriesId ? buildItemRoute({ id: seriesId, name: seriesName }, 'series') : to,
      };
    case 'book':
    case 'audioBook':
      return { title: name, subtitle: artists?.join(', ') ?? albumArtist, to };
    default:
      return { title: name, to };
  }
}
