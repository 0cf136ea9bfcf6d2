import type { ReactNode } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { filmPicture } from '../../api/seerr/filmPicture';
import type { MovieDetails, TvDetails } from '../../api/seerr/models';
import { texts } from '../../l10n';
import { pictureOf } from '../../session/pictureOf';
import { ListState } from '../../ui/cards';
import type { ModalProps } from '../../ui/controls/Modal';
import { Sheet } from '../../ui/controls/Sheet';
import { Spinner } from '../../ui/controls/Spinner';
import { Banner } from './Banner';
import styles from './RequestSheet.module.css';

interface RequestSheetProps extends Pick<ModalProps, 'title' | 'subtitle' | 'footer' | 'onBack' | 'onClose'> {
  item?: BaseItemDto;
  /** Absent until they have come. */
  details?: MovieDetails | TvDetails;
  hasFailed: boolean;
  onRetry(): unknown;
  /** Changes when the sheet shows another one. */
  page: number;
  children: ReactNode;
}

/** The frame of all pages on which a title is asked for. */
export function RequestSheet(props: RequestSheetProps) {
  const { item, details, hasFailed, onRetry, page, title = item?.name ?? texts.request, children, ...sheet } = props;
  const address = filmPicture(details?.backdropPath ?? details?.posterPath, 'banner');
  const picture = (item && pictureOf(item, 'backdrop')) ?? (address ? { url: address } : undefined);
  return (
    <Sheet
      {...sheet}
      title={title}
      image={<Banner picture={picture} />}
      isDismissible="byButton"
      step={details ? page : hasFailed}
    >
      {details && children}
      {!details && hasFailed && <ListState look="failed" title={texts.couldNotLoadRequestData} onRetry={onRetry} />}
      {!details && !hasFailed && (
        <div className={styles.coming}>
          <Spinner />
        </div>
      )}
    </Sheet>
  );
}

/** What the title is about, for those who come from a place that doesn't tell. */
export const Story = ({ tagline, overview }: MovieDetails | TvDetails) => (
  <>
    {tagline && <p className={styles.tagline}>{tagline}</p>}
    <p className={styles.story}>{overview}</p>
  </>
);
