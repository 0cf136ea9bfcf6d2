import { useLayout } from '../ui/useLayout';
import { ArtExamples } from './ArtExamples';
import { ButtonExamples } from './ButtonExamples';
import styles from './ComponentsPage.module.css';
import { FieldExamples } from './FieldExamples';
import { IconExamples } from './IconExamples';
import { MessageExamples } from './MessageExamples';
import { OverlayExamples } from './OverlayExamples';
import { SettingExamples } from './SettingExamples';

/** Every shared component in all its states, for people who work on them. */
export function ComponentsPage() {
  return (
    <main className={styles.page}>
      <h1 className={styles.title}>Components</h1>
      <p className={styles.layout}>The layout of this window is {useLayout().breakpoint}.</p>
      <ButtonExamples />
      <FieldExamples />
      <SettingExamples />
      <MessageExamples />
      <OverlayExamples />
      <IconExamples />
      <ArtExamples />
    </main>
  );
}
