import { type AnswerText, parseAnswer } from './parseAnswer';

/** Reads a large answer beside the page. */
addEventListener('message', ({ data }: MessageEvent<AnswerText>) => postMessage(parseAnswer(data)));
