import type { CSSProperties } from 'react';
import { texts } from '../../../l10n';
import { Icon } from '../../../ui/Icon';
import styles from './ColourPicker.module.css';
import { NOTE_COLOURS, type NoteColour } from './noteColours';

interface ColourPickerProps {
  colour: NoteColour;
  onPick(colour: NoteColour): void;
}

/** The colours of a note, side by side. */
export const ColourPicker = ({ colour: picked, onPick }: ColourPickerProps) => (
  <div role="listbox" aria-label={texts.noteColour} className={styles.colours}>
    {(Object.keys(NOTE_COLOURS) as NoteColour[]).map(colour => (
      <button
        key={colour}
        type="button"
        role="option"
        aria-selected={colour === picked}
        aria-label={texts.noteColours[colour]}
        title={texts.noteColours[colour]}
        className={styles.colour}
        style={{ '--colour': NOTE_COLOURS[colour] } as CSSProperties}
        onClick={() => onPick(colour)}
      >
        {colour === picked && <Icon name="check" />}
      </button>
    ))}
  </div>
);
