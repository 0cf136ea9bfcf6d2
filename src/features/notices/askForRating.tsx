import { clientInfoAtom } from '../../core/ClientInfo';
import { store } from '../../core/host';
import { MAKER } from '../../core/MAKER';
import { openWebPage } from '../../core/openWebPage';
import { preferencesAtom } from '../../core/Preferences';
import { waitForAnswer } from '../../ui/controls/waitForAnswer';
import { askInGoodMoment } from './askInGoodMoment';
import { openFeedback } from './openFeedback';
import { type RatingAnswer, RatingQuestion } from './RatingQuestion';
import { afterLater, afterLaunch, isTimeForRating, readRating, storeRating } from './ratingRecord';

const readNow = () => Math.floor(Date.now() / 1000);

export async function countLaunch(): Promise<void> {
  const preferences = await store.get(preferencesAtom);
  await storeRating(preferences, afterLaunch(readRating(preferences, readNow())));
}

/** Asks how the app has been, where there is a place to tell others. A television has no browser for that. */
export async function askForRating(): Promise<void> {
  const { reviewPage } = MAKER;
  const preferences = await store.get(preferencesAtom);
  const record = readRating(preferences, readNow());
  if (!reviewPage || store.get(clientInfoAtom)?.isTv || !isTimeForRating(record, readNow())) return;
  const answer = await askInGoodMoment(openQuestion);
  if (!answer) return;
  await storeRating(preferences, answer === 'good' ? { ...record, isOver: true } : afterLater(record, readNow()));
  if (answer === 'good') await openWebPage(reviewPage);
  if (answer === 'bad') openFeedback();
}

async function openQuestion(): Promise<RatingAnswer | 'later'> {
  const answer = await waitForAnswer<RatingAnswer>((give, close) => <RatingQuestion onAnswer={give} onClose={close} />);
  return answer ?? 'later';
}
