import { useAtom } from 'jotai';
import { useId } from 'react';
import { texts } from '../../../l10n';
import { IconButton } from '../../../ui/controls/IconButton';
import { opens, Popover } from '../../../ui/controls/Popover';
import styles from './PaperButton.module.css';
import { PAPERS, paperAtom } from './papers';
import paperStyles from './papers.module.css';

/** Shows the seven papers, each with its ink. The menu stays open, so that they can be tried. */
export function PaperButton() {
  const id = useId();
  const [chosen, choose] = useAtom(paperAtom);
  return (
    <>
      <IconButton icon="contrast" label={texts.theme} {...opens(id, 'listbox')} />
      <Popover id={id} role="listbox" label={texts.theme} className={styles.menu}>
        {() =>
          PAPERS.map(paper => (
            <button
              key={paper}
              type="button"
              role="option"
              aria-selected={paper === chosen}
              aria-label={texts.papers[paper]}
              title={texts.papers[paper]}
              className={`${styles.sample} ${paperStyles.onPaper} ${paperStyles[paper]}`}
              onClick={() => choose(paper)}
            >
              A
            </button>
          ))
        }
      </Popover>
    </>
  );
}
