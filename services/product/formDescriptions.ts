import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { KreatorUtil } from '#pit/KreatorUtil';
import { CURRENT_YEAR } from '#settings/taxYears';
import { findEntry } from '../secure/catalogue';

const TAX = 'Ustawa z dnia 26 lipca 1991 r. o podatku dochodowym od osób fizycznych.';

/** What a form is for and which act asks for it, by the beginning of its symbol. */
const DESCRIPTIONS: Record<string, [legal: string, body: string]> = {
  'PCC-3/A': [
    'Ustawa z dnia 9 września 2000 r. o podatku od czynności cywilnoprawnych.',
    'Załącznik do PCC-3 dla każdej dalszej osoby, która odpowiada za podatek solidarnie, na przykład drugiego kupującego. Wypełnia się go w PCC-3, a wysyła sam po niej.',
  ],
  'PCC-3': [
    'Ustawa z dnia 9 września 2000 r. o podatku od czynności cywilnoprawnych.',
    'Deklaracja, którą składa się w ciągu 14 dni od czynności, na przykład po kupnie używanego samochodu od osoby prywatnej albo po zaciągnięciu pożyczki. Podatek liczy się sam.',
  ],
  'ZAP-3': [
    'Ustawa z dnia 13 października 1995 r. o zasadach ewidencji i identyfikacji podatników i płatników.',
    'Zgłoszenie nowego adresu, danych kontaktowych albo rachunku do zwrotu podatku. Składa je osoba, która ma PESEL i nie prowadzi działalności gospodarczej.',
  ],
  'PIT-OP': [
    TAX,
    `Oświadczenie emeryta lub rencisty, który nie składa zeznania, a chce przekazać 1,5% podatku organizacji. Dane z wydruku przepisuje się na urzędowy PIT-OP i składa go w urzędzie skarbowym do ${KreatorUtil.lastDayText(CURRENT_YEAR)}, osobiście albo pocztą. PIT-OP można też wysłać w e-Urzędzie Skarbowym.`,
  ],
  'ZUS DRA': [
    'Ustawa z dnia 13 października 1998 r. o systemie ubezpieczeń społecznych.',
    'Dane z zeznania do rocznego rozliczenia składki zdrowotnej przedsiębiorcy: przychód albo dochód i składki społeczne. Przepisuje się je do deklaracji składanej w ZUS, która oblicza składki.',
  ],
  PIT: [TAX, 'Formularz rocznego rozliczenia podatku dochodowego. Wypełnia go kreator.'],
};

/** Describes the forms of the catalogue. */
export function formDescriptions(): Hono {
  return new Hono().get('/:id/', (c) => {
    const entry = findEntry(c.req.param('id'));
    const [, texts] = Object.entries(DESCRIPTIONS).find(([start]) => entry?.symbol.startsWith(start)) ?? [];
    if (!texts) throw new HTTPException(404, { message: 'Nie ma opisu tego formularza' });
    return c.json({ formLegalInfo: texts[0], formBody: texts[1], percentRate: null });
  });
}
