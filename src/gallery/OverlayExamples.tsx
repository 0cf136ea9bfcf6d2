import { type ReactNode, useState } from 'react';
import { Button } from '../ui/controls/Button';
import { Checkbox } from '../ui/controls/Checkbox';
import { confirm } from '../ui/controls/confirm';
import { FadingLine } from '../ui/controls/FadingLine';
import { IconButton } from '../ui/controls/IconButton';
import { Menu } from '../ui/controls/Menu';
import type { MenuEntry } from '../ui/controls/MenuAction';
import { Modal } from '../ui/controls/Modal';
import { runWithLoadingDialog } from '../ui/controls/runWithLoadingDialog';
import { Sheet } from '../ui/controls/Sheet';
import { SidePanel } from '../ui/controls/SidePanel';
import { showAlert, showErrorAlert } from '../ui/controls/showAlert';
import { showInfo } from '../ui/controls/showInfo';
import { Example } from './Example';
import { Section } from './Section';
import { waitASecond } from './waitASecond';

const THEMES = ['Light theme mode', 'Dark theme mode', 'Use system theme'];

export function OverlayExamples() {
  const [overlay, setOverlay] = useState<ReactNode>();
  const [theme, setTheme] = useState(THEMES[2]);
  const close = () => setOverlay(undefined);
  const doNothing = () => {};
  const actions: MenuEntry[] = [
    { text: () => 'Play next', icon: 'playlist_add', run: doNothing },
    { text: () => 'Add to queue', icon: 'queue_music', run: doNothing },
    'line',
    { text: () => 'For others', isAvailable: () => false, run: doNothing },
    'line',
    {
      text: () => 'Theme',
      icon: 'contrast',
      actions: THEMES.map(name => ({ text: () => name, isChosen: () => name === theme, run: () => setTheme(name) })),
    },
    { text: () => 'Settings', icon: 'settings', run: doNothing },
    'line',
    { text: () => 'Delete', icon: 'delete', isDanger: true, run: doNothing },
  ];
  const themeChoices = THEMES.map(name => (
    <div key={name}>
      <Checkbox type="radio" name="theme-in-sheet" label={name} defaultChecked={name === theme} />
    </div>
  ));
  const openers = {
    Dialog: () =>
      setOverlay(
        <Modal title="Media info" onClose={close}>
          The Last Tram to Velm, 1080p, HEVC
        </Modal>,
      ),
    Sheet: () =>
      setOverlay(
        <Sheet
          title="Theme"
          subtitle="On this device only"
          onBack={close}
          onClose={close}
          footer={end => (
            <>
              <Button kind="text" onClick={end}>
                Cancel
              </Button>
              <Button kind="filled" onClick={end}>
                Save
              </Button>
            </>
          )}
        >
          {themeChoices}
        </Sheet>,
      ),
    'Side panel': () =>
      setOverlay(
        <SidePanel title="Up next" onClose={close}>
          <FadingLine />
          {themeChoices}
        </SidePanel>,
      ),
    Question: () =>
      confirm({
        title: 'Clear Ebook Cache',
        message: 'Are you sure you want to clear the ebook cache? This will remove all cached ebooks from your device.',
        confirmText: 'Clear',
        isDestructive: true,
      }),
    'Question with picture': () => confirm({ message: 'The server can be updated.', image: 'missing.png' }),
    Information: () => showInfo('Anyone can see the downloads on this device.'),
    Alert: () => showErrorAlert('Error fetching library'),
    'Good alert': () => showAlert('You have been signed out.', { kind: 'success', title: 'Success' }),
    'Long work': () => runWithLoadingDialog(waitASecond, { message: 'Queuing items in your library ...' }),
  };
  return (
    <Section name="Menus, sheets, dialogs" rule="What comes over the page is raised and round.">
      <Example caption="menu">
        <Menu label="More" actions={actions}>
          {opener => <IconButton icon="more_vert" label="More" {...opener} />}
        </Menu>
      </Example>
      {Object.entries(openers).map(([name, open]) => (
        <Button key={name} kind="tonal" onClick={() => void open()}>
          {name}
        </Button>
      ))}
      {overlay}
    </Section>
  );
}
