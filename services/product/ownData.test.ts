import { readFileSync } from 'node:fs';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { AppService } from '#data/AppService';
import { DataService } from '#data/DataService';
import { DBPersonCompany } from '#data/DBPersonCompany';
import { DBProfile } from '#data/DBProfile';
import { SimpleCollection } from '#data/SimpleCollection';
import type { FormFieldManager } from '#editor/FormFieldManager';
import { openSubform } from '#editor/openSubform';
import { followProfile } from '#editor/ownData';
import { Fields } from '#fields/Fields';
import type { FormFieldDef } from '#fields/FormFieldDef';
import { BriskoDataTypes } from '#model/BriskoDataTypes';
import { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { ZelvoService } from '#model/ZelvoService';
import { Dialogs } from '#ui/Dialogs';
import { dice } from '../drive/dice';
import { catalogue } from '../secure/catalogue';
import { packages } from './packages';

/** `PLAYS=2000 SEED=7` plays longer, and other plays. */
const PLAYS = Number(process.env.PLAYS) || 30;
const SEED = Number(process.env.SEED) || 1;
const FORMS = catalogue.filter(({ is_online_verified, symbol }) => is_online_verified === '1' && symbol !== 'UPO');
const DICTIONARIES = ['Banki', 'Gminy', 'Kraje', 'Miejscowosci', 'Powiaty', 'UrzedySkarbowe', 'Waluty', 'Wojewodztwa'];

/** Taxpayers who share nothing, one of whom nothing is known, and one with little. */
const PROFILES: Record<string, object | undefined> = {
  Jan: {
    ...{ PESEL: '90010112349', nazwisko: 'Łoś', pierwszeImie: 'Jan', dataUrodzenia: '1990-01-01', KodUrzedu: '1208' },
    ...{ KodKraju: 'PL', Wojewodztwo: 'małopolskie', Powiat: 'Kraków', Gmina: 'Kraków', Miejscowosc: 'Kraków', Ulica: 'Długa' },
    ...{ NrDomu: '5', NrLokalu: '3', KodPocztowy: '30-001', Telefon: '600100200', Mail: 'jan@example.pl' },
    ...{ Rachunek: '61109010140000071219812874', REGON: '123456785', nazwa: 'Łoś i Syn' },
  },
  Ewa: { PESEL: '85010112345', nazwisko: 'Ryś', pierwszeImie: 'Ewa', KodKraju: 'DE', Miejscowosc: 'Berlin', KodUrzedu: '1435' },
  Meble: {
    ...{ czyFirma: 1, RodzajPodatnika: 1, czyPESEL: 1, NIP: '0001100005', nazwaPelna: 'Zakłady Meblowe', nazwa: 'ZM' },
    ...{ KodUrzedu: '1008', Wojewodztwo: 'łódzkie', Miejscowosc: 'Łódź', Ulica: 'Fabryczna', Telefon: '420000000' },
  },
  Nikt: undefined,
};
const NAMES = Object.keys(PROFILES);
const NUMBERS: string[] = [Fields.PESEL, Fields.NIPPESEL, Fields.NIP];
const STRANGER = '92010112343';
/** Data that tell nobody's name, and nothing of other fields. */
const FREE = ['Telefon', 'Mail', 'Ulica', 'NrDomu', 'NrLokalu', 'Rachunek', 'Wojewodztwo'];

beforeAll(async () => {
  vi.stubGlobal('navigator', { platform: '', userAgent: '', onLine: true });
  for (const name of DICTIONARIES) {
    vi.stubGlobal(`def${name}`, JSON.parse(readFileSync(`public/data/def${name}.json`, 'utf8')).data);
  }
  vi.stubGlobal('defDruki', catalogue);
  BriskoDataTypes.init();
  vi.spyOn(ZelvoService, 'downloadFormDef').mockImplementation(async ({ id }) =>
    (await packages().request(`/?formid=${id}`)).arrayBuffer(),
  );
  vi.spyOn(Dialogs, 'showNotify').mockReturnValue();
  vi.spyOn(AppService, 'utilsGUS').mockResolvedValue(null);
  const profiles = Object.entries(PROFILES).map(([id, data]) => {
    const personCompanyProfile = data && Object.assign(new DBPersonCompany(), data);
    return Object.assign(new DBProfile(), { id, title: id, personCompanyProfile });
  });
  DataService.CURRENT_SERVICE = { dbProfiles: new SimpleCollection(profiles), dbFormularze: new SimpleCollection() } as never;
});

afterAll(() => {
  DataService.CURRENT_SERVICE = null;
  vi.unstubAllGlobals();
});

async function begin(typ: string, profile: string): Promise<FormFieldManager> {
  const form = Object.assign(new DBForm(), { unsaved: true, profile_id: profile });
  form.forms = [Object.assign(form.createSubform(typ), { _initDefaultValues: true })];
  return openSubform(form, 0, false);
}

const valuesOf = ({ formData, formFields }: FormFieldManager) =>
  Object.fromEntries(formData.fields.source.map(({ id }) => [id, String(formFields.getValue(id, false) ?? '')]));

/** Somebody fills in a new form, goes to other taxpayers, loads the page anew, and copies the form. */
class Play {
  readonly roll = dice(this.seed);
  readonly log: string[] = [];
  private readonly _typed: Record<string, string> = {};
  private _open!: FormFieldManager;
  /** The taxpayer whose data stand in the form. */
  private _whose = '';
  private _isCopied = false;

  constructor(readonly seed: number) {}

  private _pick<T>(list: readonly T[]): T {
    return list[this.roll(list.length)];
  }

  async run(): Promise<void> {
    const { id, symbol } = this._pick(FORMS);
    this._whose = this._pick(NAMES);
    this.log.push(`SEED=${this.seed} ${symbol} of ${this._whose}`);
    this._open = await begin(id, this._whose);
    for (let step = 0; step < 8; step++) {
      const what = this.roll(8);
      if (what < 3) await this._type();
      else if (what < 6) this._choose(this._pick(NAMES));
      else await this._reopen(what === 6);
      const expected = { ...valuesOf(await begin(id, this._whose)), ...this._typed };
      const present = valuesOf(this._open);
      const ids = this._fields.filter(({ field }) => field !== Fields.DATA_URODZ).map((def) => def.id);
      const shown = (values: Record<string, string>) => [...this.log, ...ids.map((name) => `${name}: ${values[name]}`)];
      expect(shown(present)).toEqual(shown(expected));
    }
  }

  private get _fields(): FormFieldDef[] {
    return this._open.formData.fields.source.filter(({ isSubfield, tableName }) => tableName && !isSubfield);
  }

  private async _type(): Promise<void> {
    const { commit, formFields } = this._open;
    const numbers = this._fields.filter(({ field }) => NUMBERS.includes(field));
    // Of several numbers one may be the taxpayer's.
    const [number] = numbers.length === 1 ? numbers : [];
    const def = this._pick(this._fields.filter((each) => each === number || FREE.includes(each.field)));
    if (!def) return;
    const isNumber = def === number;
    const value = formFields.getValue(def.id, false) && !this.roll(3) ? '' : isNumber ? STRANGER : `x${this.log.length}`;
    this.log.push(`${def.id} = ${value}`);
    formFields.setValue(def.id, value, false);
    commit(null, def.id, value, formFields, def.id);
    this._open.settle();
    // Registers answer.
    await new Promise((answered) => setTimeout(answered));
    this._typed[def.id] = value;
    if (isNumber && !this._isCopied && (value || def.field === Fields.NIPPESEL)) this._whose = 'Nikt';
  }

  private _choose(name: string): void {
    this.log.push(`to ${name}`);
    const { form } = this._open;
    if (form.profile_id === name) return;
    form.profile_id = name;
    followProfile(this._open);
    this._open.settle();
    if (!this._isCopied) this._whose = Object.values(this._typed).includes(STRANGER) ? 'Nikt' : name;
  }

  private async _reopen(isCopy: boolean): Promise<void> {
    this.log.push(isCopy ? 'copy' : 'reload');
    const { form } = this._open;
    this._open.dispose();
    DBHelpers.saveTempEditForm(form);
    this._isCopied ||= isCopy;
    this._open = await openSubform(
      isCopy ? DBHelpers.duplicateDBForm(form) : DBHelpers.readTempEditForm(form.id)!,
      0,
      this.roll(2) > 0,
    );
  }
}

test('a profile fills in a new form once: its data go with it, and what was typed, emptied or copied stays', async () => {
  for (let play = 0; play < PLAYS; play++) await new Play(SEED + play).run();
});
