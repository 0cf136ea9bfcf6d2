import { useState } from 'react';
import { Button } from '../common/controls/Button';
import { IconButton } from '../common/controls/IconButton';
import { Menu } from '../common/controls/Menu';
import type { MenuEntry } from '../common/controls/MenuAction';
import { Modal } from '../common/controls/Modal';
import { Example } from './Example';
import { Section } from './Section';

const THEMES = ['Light theme mode', 'Dark theme mode', 'Use system theme'];

export function OverlayExamples() {
  const [opened, setOpened] = useState<'dialog'>();
  const [theme, setTheme] = useState(THEMES[2]);
  const doNothing = () => {};
  const actions: MenuEntry[] = [
    { text: () => 'Play next', icon: 'playlist_add', run: doNothing },
    { text: () => 'Add to queue', icon: 'queue_music', run: doNothing },
    { text: () => 'Not for you', isAvailable: () => false, run: doNothing },
    'line',
    {
      text: () => 'Theme',
      icon: 'contrast',
      actions: THEMES.map(name => ({ text: () => name, isChosen: () => name === theme, run: () => setTheme(name) })),
    },
    { text: () => 'Settings', icon: 'settings', run: doNothing },
  ];
  return (
    <Section name="Menus, sheets, dialogs" rule="What comes over the page is raised and round.">
      <Example caption="menu">
        <Menu label="More" actions={actions}>
          {opener => <IconButton icon="more_vert" label="More" {...opener} />}
        </Menu>
      </Example>
      <Example caption="dialog">
        <Button kind="tonal" onClick={() => setOpened('dialog')}>
          Media info
        </Button>
      </Example>
      {opened === 'dialog' && (
        <Modal title="Media info" onClose={() => setOpened(undefined)}>
          The Last Tram to Velm, 1080p, HEVC
        </Modal>
      )}
    </Section>
  );
}
