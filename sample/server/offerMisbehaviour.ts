import type { IncomingMessage, ServerResponse } from 'node:http';
import { CHOICES, type Misbehaviour } from './Misbehaviour';

const PAGE = '/misbehave';

/** A page on which people choose what goes wrong. False where another one was asked for. */
export function offerMisbehaviour(
  { url = '' }: IncomingMessage,
  response: ServerResponse,
  misbehave: (choice: Misbehaviour) => void,
): boolean {
  const [path, chosen] = url.split('?');
  if (path !== PAGE) return false;
  const choice = CHOICES[Number(chosen)];
  if (chosen && choice) misbehave(choice[1]);
  const entries = CHOICES.map(([text], index) => {
    const isChosen = index === Number(chosen || 0);
    return `<li><a href="${PAGE}?${index}">${isChosen ? `<b>${text}</b>` : text}</a>`;
  });
  response.setHeader('content-type', 'text/html; charset=utf-8');
  response.end(
    `<!doctype html><title>Sample library</title><h1>From now on, the server will …</h1><ul>${entries.join('')}</ul>`,
  );
  return true;
}
