/** The forms of a noun for 0, for 1, for 2 to 4 and for 5 and more. */
export type Forms = readonly [string, string, string, string];

/** Polish nouns and numerals that go with a count. */
export class PluralForms {
  /**
   * The second form is an accusative, fit for the object of a verb ("1 deklarację");
   * `FORMAT_INFOS` has a nominative there, so a set must suit its sentence.
   */
  static readonly FORMAT_DEKLARACJE: Forms = ['deklaracji', 'deklarację', 'deklaracje', 'deklaracji'];
  static readonly FORMAT_FROMULARZE: Forms = ['formularzy', 'formularz', 'formularze', 'formularzy'];
  static readonly FORMAT_WYPELNIONE_DEKLARACJE: Forms = [
    'wypełnionych deklaracji',
    'wypełnioną deklarację',
    'wypełnione deklaracje',
    'wypełnionych deklaracji',
  ];
  static readonly FORMAT_ATTACHMENTS: Forms = ['załączników', 'załącznik', 'załączniki', 'załączników'];
  /**
   * The same array under a second name. Static fields are filled from top to bottom, so this line
   * must stay below the one it reads.
   */
  static readonly FORMAT_ATTACHMNETS = PluralForms.FORMAT_ATTACHMENTS;
  static readonly FORMAT_BLEDNYCH_POL: Forms = ['błędnych pól', 'błędne pole', 'błędne pola', 'błędnych pól'];
  static readonly FORMAT_BLAD: Forms = ['błędów', 'błąd', 'błędy', 'błędów'];
  static readonly FORMAT_ERRORS = PluralForms.FORMAT_BLAD;
  /**
   * Together with the hours, minutes and seconds below, this supplies the words of
   * `formatSecondsTimeLeft`.
   */
  static readonly FORMAT_DAYS: Forms = ['dni', 'dzień', 'dni', 'dni'];
  static readonly FORMAT_HOURS: Forms = ['godzin', 'godzinę', 'godziny', 'godzin'];
  static readonly FORMAT_MINUTES: Forms = ['minut', 'minutę', 'minuty', 'minut'];
  static readonly FORMAT_SECONDS: Forms = ['sekund', 'sekundę', 'sekundy', 'sekund'];
  static readonly FORMAT_MONTHS: Forms = ['miesięcy', 'miesiąc', 'miesiące', 'miesięcy'];
  static readonly FORMAT_WPIS: Forms = ['wpisów', 'wpis', 'wpisy', 'wpisów'];
  static readonly FORMAT_FORMS: Forms = ['formularzy', 'formularz', 'formularze', 'formularzy'];
  /**
   * The genitive plural for every count, 1 included, for phrases where the count must not change
   * the noun.
   */
  static readonly FORMAT_FORMS2: Forms = ['formularzy', 'formularzy', 'formularzy', 'formularzy'];
  static readonly FORMAT_DOCUMENTS: Forms = ['dokumentów', 'dokument', 'dokumenty', 'dokumentów'];
  /**
   * The form for 2 to 4 equals that for 5 and more, unlike in `FORMAT_DOCUMENTS`: "3 kontrahentów"
   * but "3 dokumenty".
   */
  static readonly FORMAT_PERSON_COMPANIES: Forms = ['kontrahentów', 'kontrahent', 'kontrahentów', 'kontrahentów'];
  static readonly FORMAT_PRINTED: Forms = ['wydrukowanych', 'wydrukowany', 'wydrukowane', 'wydrukowanych'];
  static readonly FORMAT_DEKLARACJE2: Forms = ['deklaracji', 'deklaracji', 'deklaracji', 'deklaracji'];
  static readonly FORMAT_PIT: Forms = ['PITów', 'PITa', 'PITy', 'PITów'];
  static readonly FORMAT_SELECTED_FORMS: Forms = [
    'wybranych formularzy',
    'wybrany formularz',
    'wybrane formularze',
    'wybranych formularzy',
  ];
  static readonly FORMAT_INFOS: Forms = ['informacji', 'informacja', 'informacje', 'informacji'];
  /**
   * Genitive forms, "1 firmy" and "2 firm", whereas `FORMAT_COMPANIES2` gives "1 firmę" and "2
   * firmy".
   */
  static readonly FORMAT_COMPANIES: Forms = ['firm', 'firmy', 'firm', 'firm'];
  static readonly FORMAT_COMPANIES2: Forms = ['firm', 'firmę', 'firmy', 'firm'];
  static readonly FORMAT_ELEMENTY: Forms = ['elementów', 'element', 'elementy', 'elementów'];
  static readonly FORMAT_WAZNE: Forms = ['ważnych', 'ważny', 'ważne', 'ważnych'];
  static readonly FORMAT_EDEKLARACJE_SENT: Forms = [
    'wysłanych e-Deklaracji',
    'wysłana e-Deklaracja',
    'wysłane e-Deklaracje',
    'e-wysłanych Deklaracji',
  ];
  static readonly FORMAT_ZNAKI: Forms = ['znak', 'znak', 'znaki', 'znaków'];

  /** The form of a noun that goes with a count, with the count in front unless told otherwise. */
  static getValidForm(count: number, forms: Forms, withNumber = true): string {
    // A count of 3 picks index 2, so `FORMAT_ATTACHMENTS` gives "3 załączniki", or "załączniki"
    // alone without the number.
    const form = forms[formIndex(count)];
    return withNumber ? `${count} ${form}` : form;
  }

  /** The masculine ordinal in the genitive, for 0 to 20. */
  static getLiczebnikPorzadkowyDopelniacz(n: number): string | undefined {
    // The number is the index itself; one outside the list gives undefined, which the caller must
    // handle.
    return MASCULINE_ORDINALS[n];
  }

  /** The feminine ordinal in the genitive, for 0 to 26. */
  static getLiczebnikPorzadkowyDopelniaczFem(n: number): string | undefined {
    return FEMININE_ORDINALS[n];
  }

  /** A duration from its first part that is not zero down to the seconds: "1h 2m 5s", or in words. */
  static formatSecondsTimeLeft(seconds: number, inWords = false): string {
    // Each remainder drops what the larger units have taken: 3725 seconds give 0 days, 1 hour, 2
    // minutes and 5 seconds. Fractions of a second are cut off.
    const parts: [number, string, Forms][] = [
      [Math.floor(seconds / 86_400), 'd', PluralForms.FORMAT_DAYS],
      [Math.floor((seconds % 86_400) / 3600), 'h', PluralForms.FORMAT_HOURS],
      [Math.floor((seconds % 3600) / 60), 'm', PluralForms.FORMAT_MINUTES],
      [Math.floor(seconds % 60), 's', PluralForms.FORMAT_SECONDS],
    ];
    // With no part above zero this is -1, and `slice(-1)` then keeps just the last part, so 0
    // seconds read "0s" and not an empty text.
    const first = parts.findIndex(([count]) => count > 0);
    // Zeros after the first part stay: 3600 seconds give "1h 0m 0s".
    return parts
      .slice(first)
      .map(([count, unit, forms]) => (inWords ? PluralForms.getValidForm(count, forms) : count + unit))
      .join(' ');
  }
}

/**
 * The order is the meaning: "zerowego" holds index 0, so each word stands at its own number. Being
 * declared below the class, the list may be read by its methods when called, but not by a static
 * field's initial value.
 */
const MASCULINE_ORDINALS = [
  'zerowego',
  'pierwszego',
  'drugiego',
  'trzeciego',
  'czwartego',
  'piątego',
  'szóstego',
  'siódmego',
  'ósmego',
  'dziewiątego',
  'dziesiątego',
  'jedenastego',
  'dwunastego',
  'trzynastego',
  'czternastego',
  'piętnastego',
  'szesnastego',
  'siedemnastego',
  'osiemnastego',
  'dziewiętnastego',
  'dwudziestego',
];

/**
 * Also indexed from zero, but six entries longer than the masculine list, so 21 to 26 have a word
 * here and none there.
 */
const FEMININE_ORDINALS = [
  'zerowej',
  'pierwszej',
  'drugiej',
  'trzeciej',
  'czwartej',
  'piątej',
  'szóstej',
  'siódmej',
  'ósmej',
  'dziewiątej',
  'dziesiątej',
  'jedenastej',
  'dwunastej',
  'trzynastej',
  'czternastej',
  'piętnastej',
  'szesnastej',
  'siedemnastej',
  'osiemnastej',
  'dziewiętnastej',
  'dwudziestej',
  'dwudziestej pierwszej',
  'dwudziestej drugiej',
  'dwudziestej trzeciej',
  'dwudziestej czwartej',
  'dwudziestej piątej',
  'dwudziestej szóstej',
];

/**
 * Gives the index into a `Forms` tuple, so its results must keep to the order of that type.
 */
function formIndex(count: number): number {
  if (count === 0 || count === 1) return count;
  // Must come before the look at the last digit: 12, 13 and 14 end in 2 to 4 and would otherwise
  // get the form of 2 to 4.
  if (count >= 5 && count <= 21) return 3;
  const last = count % 10;
  // From 22 on the last digit decides: 22 gives 2, while 25 and 31 give 3. The singular form is
  // left to exactly 1.
  return last >= 2 && last <= 4 ? 2 : 3;
}
