import { useState } from 'react';
import { Slider } from '../ui/controls/Slider';
import { Stepper } from '../ui/controls/Stepper';
import { SettingRow } from '../ui/rows/SettingRow';
import { SettingsList } from '../ui/rows/SettingsList';
import { Example } from './Example';
import { Screen } from './Screen';
import { Section } from './Section';

const THEMES = ['Light', 'Dark', 'System'];
const doNothing = () => {};

export function SettingExamples() {
  const [isOn, turn] = useState(true);
  const [volume, setVolume] = useState(70);
  const [theme, setTheme] = useState('System');
  const [size, setSize] = useState(100);
  const posters = {
    icon: 'hd',
    label: 'HD Images/Posters',
    description: 'Use higher quality images for posters and background. This may affect performance.',
    isOn,
    onTurn: turn,
  } as const;
  return (
    <Section name="Settings" rule="An icon, words, and what is set. A press anywhere on the row does what it is for.">
      <Example caption="switch" width="wide">
        <SettingRow {...posters} />
      </Example>
      <Example caption="switch, focus" state="focus" width="wide">
        <SettingRow {...posters} />
      </Example>
      <Example caption="leads on" width="wide">
        <SettingRow icon="contrast" label="Theme" value="System" onOpen={doNothing} />
      </Example>
      <Example caption="hover" state="hover" width="wide">
        <SettingRow icon="contrast" label="Theme" value="System" onOpen={doNothing} />
      </Example>
      <Example caption="opens and switches" width="wide">
        <SettingRow icon="fast_forward" isIconLit label="Skip intro" isOn={isOn} onTurn={turn} onOpen={doNothing} />
      </Example>
      <Example caption="disabled" width="wide">
        <SettingRow icon="lock" label="Secure Downloads" isOn isDisabled />
      </Example>
      <Example caption="one of several" width="wide">
        <div role="radiogroup" aria-label="Theme">
          {THEMES.map(name => (
            <SettingRow key={name} label={name} isChosen={name === theme} onOpen={() => setTheme(name)} />
          ))}
        </div>
      </Example>
      <Example caption="slider" width="wide">
        <SettingRow icon="volume_up" label="Volume">
          <Slider label="Volume" value={volume} onChange={event => setVolume(event.target.valueAsNumber)} />
        </SettingRow>
      </Example>
      <Example caption="slider, focus" state="focus" width="wide">
        <SettingRow icon="volume_up" label="Volume">
          <Slider label="Volume" value={volume} onChange={event => setVolume(event.target.valueAsNumber)} />
        </SettingRow>
      </Example>
      <Example caption="step by step" width="wide">
        <SettingRow icon="format_size" label="Font Size">
          <Stepper
            value={`${size}%`}
            less={{ label: 'Decrease Font Size', isDisabled: size <= 50, run: () => setSize(size - 1) }}
            more={{ label: 'Increase Font Size', isDisabled: size >= 150, run: () => setSize(size + 1) }}
          />
        </SettingRow>
      </Example>
      <Example caption="takes something away" width="wide">
        <SettingRow icon="delete" label="Clear Ebook Cache" value="38 MB" isDanger onOpen={doNothing} />
      </Example>
      <Screen>
        <SettingsList
          label="Settings"
          parts={[
            {
              title: 'Playback',
              icon: 'smart_display',
              rows: (
                <>
                  <SettingRow {...posters} />
                  <SettingRow icon="contrast" label="Theme" value="System" onOpen={doNothing} />
                </>
              ),
            },
            {
              title: 'Linked Services',
              icon: 'link',
              text: 'What these know of you, your server never hears.',
              rows: (
                <>
                  <SettingRow icon="link" isIconLit label="Jellyseerr" value="mira" onOpen={doNothing} />
                  <SettingRow icon="link_off" label="Trakt" value="Not linked" onOpen={doNothing} />
                </>
              ),
            },
          ]}
        />
      </Screen>
    </Section>
  );
}
