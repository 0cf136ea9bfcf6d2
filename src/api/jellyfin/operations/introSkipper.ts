import { map } from '../../../records';
import { operation, usually } from '../../operation';
import { AnalysisMode, Intro, UserInterfaceConfiguration } from '../models';

/** Of the plugin that finds intros and credits. A server without it answers 404. */
export const introSkipper = {
  getIntroTimestamps: operation('GET /Episode/{itemId}/IntroTimestamps/v1', {
    query: { mode: usually(AnalysisMode, 'introduction') },
    answer: Intro,
  }),
  /** By their names, such as "Credits". */
  getSegments: operation('GET /Episode/{itemId}/IntroSkipperSegments', { answer: map(Intro) }),
  getTexts: operation('GET /Intros/UserInterfaceConfiguration', { answer: UserInterfaceConfiguration }),
};
