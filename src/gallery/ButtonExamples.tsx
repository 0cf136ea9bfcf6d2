import { Button } from '../ui/controls/Button';
import { IconButton } from '../ui/controls/IconButton';
import { FloatingPlayButton, PlayButton } from '../ui/controls/PlayButton';
import styles from './ComponentsPage.module.css';
import { EachState, Example } from './Example';
import { Section } from './Section';
import { waitASecond } from './waitASecond';

const KINDS = { filled: 'Add server', outlined: 'Change server', tonal: 'More info', text: 'Apply' } as const;

const WAYS_TO_PLAY = ['Play from the start', 'Shuffle'].map(text => ({ text: () => text, run: waitASecond }));

export function ButtonExamples() {
  return (
    <>
      <Section name="Buttons" rule="One filled button a page: the thing people came for.">
        {Object.entries(KINDS).map(([kind, text]) => (
          <EachState key={kind}>
            {isDisabled => (
              <Button kind={kind as keyof typeof KINDS} disabled={isDisabled}>
                {text}
              </Button>
            )}
          </EachState>
        ))}
        <Example caption="busy">
          <Button kind="filled" isBusy>
            Save
          </Button>
        </Example>
        <Example caption="busy for a second">
          <Button kind="tonal" icon="refresh" onClick={waitASecond}>
            Refresh
          </Button>
        </Example>
        <Example caption="danger">
          <Button kind="text" isDanger>
            Cancel
          </Button>
        </Example>
        <Example caption="wide" width="wide">
          <Button kind="filled" isWide>
            Sign in
          </Button>
        </Example>
      </Section>
      <Section name="Play" rule="The halves part when one has the focus.">
        <EachState>{() => <PlayButton label="Play" actions={WAYS_TO_PLAY} onClick={waitASecond} />}</EachState>
        <Example caption="nothing more to choose">
          <PlayButton label="Read" onClick={waitASecond} />
        </Example>
        <Example caption="floating, phone">
          <FloatingPlayButton label="Play" className={styles.still} onClick={waitASecond} />
        </Example>
      </Section>
      <Section name="Icon buttons">
        <EachState>{isDisabled => <IconButton icon="more_vert" label="More" disabled={isDisabled} />}</EachState>
        <Example caption="favourite">
          <IconButton icon="favorite" mark="favourite" label="Mark as favorite" />
        </Example>
        <Example caption="is favourite">
          <IconButton icon="favorite" mark="favourite" isOn label="Remove from favorite" />
        </Example>
        <Example caption="played">
          <IconButton icon="check" mark="played" isOn label="Mark as unplayed" />
        </Example>
        <Example caption="busy">
          <IconButton icon="download" isBusy label="Download" />
        </Example>
        <Example caption="busy for a second">
          <IconButton icon="refresh" label="Refresh" onClick={waitASecond} />
        </Example>
      </Section>
    </>
  );
}
