import { parseJson } from './parseJson';
import { joinParts } from './readBytes';
import { type Asked, takeAsked } from './takeAsked';

export interface AnswerText {
  parts: readonly Uint8Array<ArrayBuffer>[];
  asked: Asked | undefined;
}

/** Nothing for what is no JSON. The parser's own error would quote the text, which may hold a token. */
export function parseAnswer({ parts, asked }: AnswerText): { value: unknown } | undefined {
  try {
    const value = parseJson(new TextDecoder().decode(joinParts(parts)));
    return { value: asked ? takeAsked(value, asked) : value };
  } catch {
    return undefined;
  }
}
