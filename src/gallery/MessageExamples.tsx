import { Badge } from '../ui/controls/Badge';
import { Button } from '../ui/controls/Button';
import { CodeSteps, ShownCode } from '../ui/controls/CodeSteps';
import { InstructionStep } from '../ui/controls/InstructionStep';
import { Notice } from '../ui/controls/Notice';
import { ProgressBar } from '../ui/controls/ProgressBar';
import { ProgressRing } from '../ui/controls/ProgressRing';
import { Spinner } from '../ui/controls/Spinner';
import { showMessage } from '../ui/controls/showMessage';
import { Example } from './Example';
import styles from './MessageExamples.module.css';
import { Section } from './Section';
import { waitASecond } from './waitASecond';

export function MessageExamples() {
  return (
    <>
      <Section name="Waiting">
        <Example caption="page">
          <Spinner />
        </Example>
        <Example caption="inline">
          <Spinner isSmall />
        </Example>
        <Example caption="on a film">
          <div className={styles.film}>
            <Spinner isOnArt />
          </div>
        </Example>
        <Example caption="just begun">
          <ProgressRing percent={0} label="Refresh metadata" />
        </Example>
        <Example caption="so far">
          <ProgressRing percent={40} label="Refresh metadata" />
        </Example>
        <Example caption="how far" width="narrow">
          <ProgressBar percent={62} label="Fathom Line" />
        </Example>
        <Example caption="paused" width="narrow">
          <ProgressBar percent={41} label="Fathom Line" isPaused />
        </Example>
      </Section>
      <Section name="Badges" rule="How something stands, in a word.">
        <Example caption="there">
          <Badge kind="there" icon="check_circle">
            Available
          </Badge>
        </Example>
        <Example caption="asked for">
          <Badge kind="asked">Requested</Badge>
        </Example>
        <Example caption="waiting">
          <Badge kind="waiting" icon="hourglass_top">
            Awaiting review
          </Badge>
        </Example>
        <Example caption="wrong">
          <Badge kind="wrong">Declined</Badge>
        </Example>
        <Example caption="neither">
          <Badge>Not requested</Badge>
        </Example>
      </Section>
      <Section name="Messages" rule="Say what happened and offer the next step.">
        <Example caption="information">
          <Button kind="tonal" onClick={() => showMessage('Library scanning request queued.')}>
            Scan library
          </Button>
        </Example>
        <Example caption="success">
          <Button kind="tonal" onClick={() => showMessage('Custom name has been set for device.', { kind: 'success' })}>
            Name device
          </Button>
        </Example>
        <Example caption="error">
          <Button kind="tonal" onClick={() => showMessage('Unable to login', { kind: 'error' })}>
            Login
          </Button>
        </Example>
        <Example caption="info, can be closed" width="wide">
          <Notice kind="info" isDismissible>
            Need more seasons of this show? Enable the Jellyseerr plugin in settings.
          </Notice>
        </Example>
        <Example caption="success" width="narrow">
          <Notice kind="success">Metadata refresh enqueued</Notice>
        </Example>
        <Example caption="warning" width="wide">
          <Notice kind="warning" onRetry={waitASecond}>
            The container bitrate exceeds the set limit
          </Notice>
        </Example>
        <Example caption="error, goes after ten minutes" width="narrow">
          <Notice kind="error" durationMs={600_000} isDismissible>
            Jellyseerr connection failed
          </Notice>
        </Example>
      </Section>
      <Section name="Instructions">
        <Example caption="step" width="wide">
          <InstructionStep number={3} text="Select 'QuickConnect' and input the code below:">
            482 913
          </InstructionStep>
        </Example>
        <Example caption="steps on another device" width="wide">
          <CodeSteps
            address="https://quorvin.example/activate"
            steps={[
              { text: 'Scan the QR Code with your phone camera or go to:' },
              { text: 'Enter device code:', content: <ShownCode code="7F3K92QD" /> },
            ]}
          />
        </Example>
      </Section>
    </>
  );
}
