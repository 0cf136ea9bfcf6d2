import type { PictureCalls, PictureSignIn } from '../../platform/Pictures';
import type { AskServer } from '../http/ServerAnswer';

/** The way to all servers' pictures, and the call by which the page says to which of them the user is known. */
export function signInForPictures(ask: AskServer): { ask: AskServer; calls: PictureCalls } {
  let known: PictureSignIn | undefined;
  const headersFor = (url: string) =>
    known && new URL(known.address).origin === new URL(url).origin ? known.headers : undefined;
  return {
    ask: (request, signal) => ask({ ...request, headers: { ...request.headers, ...headersFor(request.url) } }, signal),
    calls: {
      async signInForPictures(signIn) {
        known = signIn;
      },
    },
  };
}
