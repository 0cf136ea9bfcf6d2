import { hideSecrets } from '../common/hideSecrets';
import { traceOf } from './traceOf';

/** Writes to the browser's console. Users copy it into reports, so secrets are cut. */
export const appLogger = {
  debug: (message: string) => console.debug(hideSecrets(message)),
  info: (message: string) => console.info(hideSecrets(message)),
  warning: (message: string, error?: unknown) => console.warn(...texts(message, error)),
  error: (message: string, error?: unknown) => console.error(...texts(message, error)),
};

const texts = (message: string, error?: unknown): string[] =>
  [message, ...(error === undefined ? [] : [traceOf(error)])].map(hideSecrets);
