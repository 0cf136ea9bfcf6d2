import { isSecretName } from '../common/isSecretName';
import type { Type } from './type';

/** Addresses that may carry a token behind the question mark. */
const ADDRESSES = new Set(['deliveryUrl', 'transcodingUrl']);

/** The name and one line for each field, as logs show a record. What signs somebody in stays out. */
export function printRecord(
  name: string,
  fields: { name: string; type: Type<unknown>; value: unknown }[],
  indent = '',
) {
  const inner = `${indent}  `;
  const lines = fields.map(({ name, type, value }) => {
    if (isSecretName(name)) return `${inner}${name}=***,\n`;
    const printed = type.print(value, inner);
    return `${inner}${name}=${ADDRESSES.has(name) ? printed.replace(/\?.*/s, '') : printed},\n`;
  });
  return `${name} {\n${lines.join('')}${indent}}`;
}
