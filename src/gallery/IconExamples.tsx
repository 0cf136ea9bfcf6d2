import { ICON_NAMES, Icon } from '../ui/Icon';
import { Example } from './Example';
import { Section } from './Section';

export const IconExamples = () => (
  <Section name="Icons" rule="Filled when on.">
    {ICON_NAMES.map(name => (
      <Example key={name} caption={name}>
        <Icon name={name} /> <Icon name={name} isFilled />
      </Example>
    ))}
  </Section>
);
