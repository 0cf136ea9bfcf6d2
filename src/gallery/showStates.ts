const STATES = { hover: 'hover', active: 'pressed', 'focus-visible': 'focus', 'focus-within': 'focus', focus: 'focus' };

/** Lets an element show how it looks under the pointer or with the focus: all that stands in [data-show="hover"]. */
export function showStates(): void {
  for (const sheet of document.styleSheets) showStatesIn(sheet.cssRules);
}

function showStatesIn(rules: CSSRuleList): void {
  for (const rule of rules) {
    if (rule instanceof CSSStyleRule) {
      rule.selectorText = rule.selectorText.replace(
        /:(hover|active|focus-visible|focus-within|focus)\b(?!-)/g,
        (state, name: keyof typeof STATES) => `:is(${state}, [data-show="${STATES[name]}"] *)`,
      );
    } else if (rule instanceof CSSGroupingRule) showStatesIn(rule.cssRules);
  }
}
