import { openWebPage } from '../../core/openWebPage';
import { texts } from '../../l10n';

/** Explains more on the web, where there is such a page. */
export function LearnMoreLink({ address }: { address?: string }) {
  if (!address) return null;
  return (
    <a
      href={address}
      onClick={event => {
        event.preventDefault();
        void openWebPage(address);
      }}
    >
      {texts.learnMore}
    </a>
  );
}
