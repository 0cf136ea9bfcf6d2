import { keepPlaces } from './keepPlaces';
import { sharePlaces } from './sharePlaces';

/** Whoever goes on with a download, does so where it was left last. */
export function followPlaces(): void {
  keepPlaces();
  sharePlaces();
}
