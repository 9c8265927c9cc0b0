import { DataService } from '#data/DataService';
import { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { FormFields } from '#model/FormFields';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { now } from '#util/clock';
import { DataFormatter } from '#util/DataFormatter';
import { zusDraSource } from './zusDraSource';

/** The form's definition in the catalogue. */
const ZUS_DRA = '33270634';
const BUSINESSES = ['DDzialalnoscGospodarcza', 'DDzialalnoscGospodarczaPIT28', 'DDzialalnoscGospodarczaLiniowy'];
const CHANGES_TO_SCALE = [
  'zmianaFormyDzialanosciNaSkale',
  'przejscieLiniowyDzialGosp',
  'przejscieRyczaltDzialGosp',
  'przejscieLiniowySpecjalnaRolna',
  'przejscieRyczaltNajem',
  'przejscieRyczaltSpozyw',
] as const;

/** Fills the declaration for the social insurance of a person who runs a business from the return. */
export class ZusDraHelper {
  private readonly _formFields = new FormFields(ZUS_DRA);

  constructor(
    private readonly _daneKreatora: DaneKreatora,
    private readonly _person: Osoba,
  ) {
    this.fillFormZusDra();
  }

  fillFormZusDra(): void {
    const values = { ...this.daneOsobowe(), ...this.polaWspolne(), ...this.kwoty() };
    for (const [field, value] of Object.entries(values)) this._formFields.setValue(field, value);
  }

  /** A new document with the form in it, which nobody has saved. */
  getZusDraForm(): DBForm {
    const form = Object.assign(new DBForm(), { unsaved: true, profile_id: DataService.getCurrentProfileID() });
    form.forms.push(this._formFields);
    form.title = DBHelpers.getDBFormDefaultTitle(form);
    return form;
  }

  private daneOsobowe(): object {
    const { NIP, PESEL, REGON, dataUrodzenia, nazwisko, pierwszeImie } = this._daneKreatora.daneOsoby(this._person);
    return { pW2_1: NIP, pW2_2: REGON, pW2_3: PESEL, pW2_7: nazwisko, pW2_8: pierwszeImie, pW2_9: dataUrodzenia };
  }

  private polaWspolne(): object {
    return {
      pW2_6: this.getCompanyName(),
      p1_1: 6,
      pW1_2_1: '01',
      p3_1: 1,
      p13_1: DataFormatter.toDatabaseDate(now()),
    };
  }

  /** The business of the year stands where its form of taxation has its place, with the mark in front. */
  private kwoty(): object {
    const source = zusDraSource(this._daneKreatora, this._person);
    if (!source) return {};
    const { contributions, income, position } = source;
    const { Rok } = this._daneKreatora;
    return {
      // The month in which the year's contributions are settled. Days are texts: a moment is another day elsewhere.
      pW1_2_2: `${Number(Rok) + 1}-04-01`,
      pW12_1: Rok,
      p12_2: this.zmianaNaSkale(),
      [`pW12_${position - 1}`]: true,
      [`pW12_${position}_subfield_1`]: income,
      [`pW12_${position}_subfield_2`]: contributions,
    };
  }

  /** The business is taxed on the scale from now on. */
  private zmianaNaSkale(): boolean {
    const sums = this._daneKreatora.sumyOsoby(this._person);
    return CHANGES_TO_SCALE.some((name) => sums[name]);
  }

  private getCompanyName(): string {
    const { source } = this._daneKreatora.przychodyOsoby(this._person);
    return source.find(({ typ }) => BUSINESSES.includes(typ))?.nazwa ?? '';
  }
}
