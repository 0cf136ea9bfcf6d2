import { expect, it } from 'vitest';
import { LOCALES, localeLanguageName, pickLocale } from '.';
import { ru } from './ru';

it.each([
  ['de_AT', 'de'],
  ['pt-BR', 'pt'],
  ['zh_Hant', 'zh'],
  ['iw', 'en'], // Hebrew, which Quorvin doesn't speak
  ['', 'en'],
  [undefined, 'en'],
  ['no language!', 'en'],
])('"%s" gives the texts of "%s"', (tag, locale) => {
  expect(pickLocale(tag)).toBe(locale);
});

it('names each language in its own words', () => {
  expect(LOCALES.map(localeLanguageName).join(' ')).toBe(
    'Deutsch English español français हिन्दी italiano 日本語 português русский 中文',
  );
  expect(localeLanguageName('iw')).toBe('עברית');
  expect(localeLanguageName('qqq')).toBe('');
});

it('counts as the language does', () => {
  expect([0, 1, 2, 5, 11, 21].map(ru.daysCount).join(', ')).toBe('0 дней, 1 день, 2 дня, 5 дней, 11 дней, 21 день');
});
