import { expect, it, vi } from 'vitest';
import { createApiClient } from '../../../api/http/createApiClient';
import { findSegments } from './findSegments';

const INTRO = '/Episode/e1/IntroTimestamps/v1?mode=Introduction';
const SEGMENTS = '/Episode/e1/IntroSkipperSegments';
const TEXTS = '/Intros/UserInterfaceConfiguration';
const OWN = '/MediaSegments/e1';

const intro = { IntroStart: 30, IntroEnd: 92.5, ShowSkipPromptAt: 31, HideSkipPromptAt: 41 };
const own = {
  Items: [
    { Type: 'Recap', StartTicks: 0, EndTicks: 300_000_000 },
    { Type: 'Intro', StartTicks: 300_000_000, EndTicks: 925_000_000 },
    { Type: 'Outro', StartTicks: 24_000_000_000, EndTicks: 25_000_000_000 },
  ],
};
const ownIntro = { kind: 'intro', startSeconds: 30, endSeconds: 92.5, skipToSeconds: 92.5 };
const ownCredits = { kind: 'credits', startSeconds: 2400, endSeconds: 2500, skipToSeconds: 2500 };

it.each<[why: string, answers: Record<string, object | number>, segments: object[]]>([
  [
    'the plugin, in its words',
    {
      [INTRO]: intro,
      [SEGMENTS]: { Introduction: intro, Credits: { ShowSkipPromptAt: 2400, HideSkipPromptAt: 2500 } },
      [TEXTS]: { SkipButtonIntroText: 'Jump!', SkipButtonEndCreditsText: '' },
      [OWN]: own,
    },
    [{ kind: 'intro', startSeconds: 31, endSeconds: 41, skipToSeconds: 92.5, label: 'Jump!' }, ownCredits],
  ],
  [
    'the plugin that knows only the intro',
    { [INTRO]: intro, [SEGMENTS]: { Introduction: intro } },
    [{ endSeconds: 41 }],
  ],
  ['the server where there is no plugin', { [OWN]: own }, [ownIntro, ownCredits]],
  ['both where the plugin is an early one', { [INTRO]: intro, [OWN]: own }, [{ skipToSeconds: 92.5 }, ownCredits]],
  [
    'an intro that ends before its button would go',
    { [INTRO]: { ...intro, HideSkipPromptAt: 100 }, [SEGMENTS]: {} },
    [{ endSeconds: 92.5 }],
  ],
  ['a server that knows no marks', {}, []],
  ['a server in trouble', { [INTRO]: 500, [SEGMENTS]: 500, [OWN]: own }, []],
])('takes the marks of %s', async (_why, answers, segments) => {
  vi.spyOn(console, 'error').mockReturnValue();
  const server = createApiClient({
    address: 'https://films.example',
    sendRequest: async ({ url }) => {
      const { pathname, search } = new URL(url);
      const answer = answers[pathname + search] ?? 404;
      return typeof answer === 'number' ? new Response('', { status: answer }) : Response.json(answer);
    },
    connectTimeoutMs: 1000,
    readTimeoutMs: 1000,
    hooks: [],
  });
  expect(await findSegments(server, { id: 'e1', name: 'The Long Relay' })).toMatchObject(segments);
});
