/** Texts by the language's own forms; a text for zero goes first. */
type Forms = { [form in Intl.LDMLPluralRule]?: string } & { 0?: string; other: string };

/** Chooses the text that fits a count in this language. */
export function createPlural(locale: string): (count: number, forms: Forms) => string {
  const rules = new Intl.PluralRules(locale);
  return (count, forms) => (count === 0 && forms[0]) || (forms[rules.select(count)] ?? forms.other);
}
