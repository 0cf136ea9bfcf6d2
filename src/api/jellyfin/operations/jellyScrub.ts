import { binary } from '../../binary';
import { operation } from '../../operation';
import { GetManifest200Response } from '../models';

/** Of the plugin that makes the small pictures for time lines where the server itself doesn't. */
export const jellyScrub = {
  /** Tells how wide they are. */
  getManifest: operation('GET /Trickplay/{itemId}/GetManifest', { answer: GetManifest200Response }),
  /** All of one width, in one file, which is so large that a few would drive all other answers out of the store. */
  getPictures: operation('GET /Trickplay/{itemId}/{width}/GetBIF', { stored: 'never', answer: binary }),
};
