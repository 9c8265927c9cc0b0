/** A row that the post-code service answers with. */
export interface PostCodeRow {
  wojewodztwo: string;
  powiat: string;
  gmina: string;
  poczta: string;
  miejscowosc: string;
  ulica: string;
}

/** What a post code tells of an address: the values that all its rows share, and the rows to choose from. */
export interface PostCodeSummary {
  Wojewodztwo: string;
  Powiat: string;
  Gmina: string;
  Poczta: string;
  Miejscowosc: string;
  Ulica: string;
  _items: (PostCodeRow & { id: number; title: string })[];
}

/** What a code tells that no place has. */
export const NO_PLACE = { Wojewodztwo: '', Powiat: '', Gmina: '', Poczta: '', Miejscowosc: '', Ulica: '' };

/** Sums up the rows that the post-code service found, none for no rows. */
export function formatPostCodes(rows: readonly PostCodeRow[]): PostCodeSummary | null {
  if (!rows.length) return null;
  const items = rows.map((row) => ({ ...row, ulica: unquote(row.ulica), miejscowosc: unquote(row.miejscowosc) }));
  const shared = (member: keyof PostCodeRow) => (items.every((row) => row[member] === items[0][member]) ? items[0][member] : '');
  const oneTown = items.every((row) => row.miejscowosc === items[0].miejscowosc);
  return {
    Wojewodztwo: items[0].wojewodztwo,
    Powiat: shared('powiat'),
    Gmina: shared('gmina'),
    Poczta: shared('poczta'),
    Miejscowosc: shared('miejscowosc'),
    Ulica: shared('ulica'),
    _items: items.map((row, id) => {
      const street = row.ulica && `ul. ${row.ulica}`;
      return { ...row, id, title: oneTown ? street || row.miejscowosc : [street, row.miejscowosc].filter(Boolean).join(', ') };
    }),
  };
}

/**
 * The service quotes whole names, doubles quotation marks inside them and also writes apostrophes for these. One between
 * letters is an apostrophe, as in "Joanny d'Arc".
 */
function unquote(name: string): string {
  const whole = (name ?? '').replace(/""?/g, (marks) => (marks.length > 1 ? '"' : ''));
  return whole.replace(/(\p{L}'(?=\p{L}))|'/gu, (_mark, apostrophe) => apostrophe ?? '"');
}
