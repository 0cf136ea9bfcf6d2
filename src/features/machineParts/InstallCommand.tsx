import { useState } from 'react';
import { texts } from '../../l10n';
import { Button } from '../../ui/controls/Button';
import { copyText } from '../../ui/controls/copyText';
import styles from './InstallCommand.module.css';

/** A command to type elsewhere, and a button that copies it. */
export function InstallCommand({ command }: { command: string }) {
  const [isCopied, setIsCopied] = useState(false);
  const copy = async () => {
    if (await copyText(command)) setIsCopied(true);
  };
  return (
    <div className={styles.command}>
      <code className={styles.text}>{command}</code>
      <Button kind="text" onClick={copy}>
        {isCopied ? texts.copied : texts.copy}
      </Button>
    </div>
  );
}
