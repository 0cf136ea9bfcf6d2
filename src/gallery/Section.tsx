import type { ReactNode } from 'react';
import styles from './ComponentsPage.module.css';

export function Section({ name, rule, children }: { name: string; rule?: string; children: ReactNode }) {
  return (
    <section className={styles.section}>
      <header>
        <h2 className={styles.name}>{name}</h2>
        {rule && <p className={styles.rule}>{rule}</p>}
      </header>
      <div className={styles.examples}>{children}</div>
    </section>
  );
}
