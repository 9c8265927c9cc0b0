import { DataFormatter } from '#util/DataFormatter';
import { FieldTypes } from './FieldTypes';
import type { FormFieldDef } from './FormFieldDef';

type Part = readonly [def: FormFieldDef, text: string];

const STREETS = ['Ulica', 'UlicaDzial', 'UlicaKor', 'UlicaZameldowanie'];

/** The text that a field shows for the values of its parts, which lie in the form's values under their ids. */
export function joinValues(defs: readonly FormFieldDef[], values: any, firstOnly = false): string {
  const parts = defs.map((def): Part => [def, textOf(def, values[def.id])]);
  if (firstOnly) return parts.find(([, text]) => text.trim())?.[1] ?? '';
  const find = (test: (def: FormFieldDef) => boolean) => parts.findLast(([def]) => test(def))?.[1];
  const street = find(({ field }) => STREETS.includes(field));
  const postOffice = find(({ type }) => type === FieldTypes.POCZTA);
  // A town with streets has a post office of its own, which is named with the post code.
  const isNamedTwice = ([{ type }, text]: Part) => street && type === FieldTypes.MIEJSCOWOSC && text === postOffice;
  return joinParts(parts.filter((part) => !part[0].isHidden() && !(part[1] && isNamedTwice(part))));
}

/** Texts in the order of their ranks, with what their definitions put around them. */
export function joinParts(parts: readonly Part[]): string {
  const written: { text: string; def: FormFieldDef; postfix?: string }[] = [];
  for (const [def, text] of parts) {
    const last = written.at(-1);
    if (text) written.push({ text, def, postfix: def.postfix });
    else if (last) last.postfix = def.postfix;
  }
  written.sort((a, b) => (a.def.multiFormatOrder ?? 0) - (b.def.multiFormatOrder ?? 0));
  return written
    .map(({ def: { prefix = '' }, postfix, text }, index) => {
      const next = written[index + 1];
      const isNamed = prefix === 'ul. ' && /^(ul|os|pl|al)\./i.test(text);
      const after = postfix ?? (next?.def.prefix?.startsWith('/') ? '' : ' ');
      return (isNamed ? '' : prefix) + text + (next ? after : '');
    })
    .join('');
}

function textOf(def: FormFieldDef, value: any): string {
  if (!value || def.isCBX) return '';
  if (FieldTypes.typeDate(def.type)) return DataFormatter.formatInputValue(value, def.format);
  if (!FieldTypes.isUrzadField(def.type)) return String(value);
  const office = def.getCustomDataProvider().getItemById(value);
  return String(office?.[def.providerLabelField ?? 'title'] ?? value);
}
