import { useAtom } from 'jotai';
import { clientSettingsAtom } from '../../../core/clientSettings';
import { texts } from '../../../l10n';
import { Button } from '../../../ui/controls/Button';
import { confirm } from '../../../ui/controls/confirm';
import { Modal } from '../../../ui/controls/Modal';
import { type HomeSectionConfig, readHomeSections } from '../../home';
import { moveSection, nameOfSection, turnSection } from './arrangeSections';
import styles from './HomeSectionsEditor.module.css';
import { SectionRow } from './SectionRow';

/** Arranges the rows of the home page. Each change holds at once. */
export function HomeSectionsEditor({ onClose }: { onClose(): void }) {
  const [{ homeSectionsOrder }, choose] = useAtom(clientSettingsAtom);
  const order = readHomeSections(homeSectionsOrder);
  const save = (sections: readonly HomeSectionConfig[]) => choose({ homeSectionsOrder: JSON.stringify(sections) });
  const reset = async (close: () => void) => {
    if (!(await confirm({ message: texts.resetHomeScreenConfirmation }))) return;
    void choose({ homeSectionsOrder: undefined });
    close();
  };
  return (
    <Modal
      title={texts.customizeHomeScreen}
      subtitle={texts.organizeYourHomeScreenUseThe}
      onClose={onClose}
      footer={close => (
        <>
          <Button kind="text" isDanger onClick={() => void reset(close)}>
            {texts.reset}
          </Button>
          <Button kind="filled" data-answer="" onClick={close}>
            {texts.close}
          </Button>
        </>
      )}
    >
      <ul className={styles.sections}>
        {order.filter(nameOfSection).map(section => (
          <SectionRow
            key={section.key}
            section={section}
            onTurn={isOn => save(turnSection(order, section, isOn))}
            up={moveSection(order, section, -1)}
            down={moveSection(order, section, 1)}
            onMove={save}
          />
        ))}
      </ul>
    </Modal>
  );
}
