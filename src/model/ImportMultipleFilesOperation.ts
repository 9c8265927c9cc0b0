import { DataService } from '#data/DataService';
import type { DBProfile } from '#data/DBProfile';
import { FaultVO } from '#lib/FaultVO';
import { type FaultFunction, Operation, type ResultFunction } from '#lib/Operation';
import { Config } from '#settings/Config';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { type ImportSection, showImportReport } from '#ui/showImportReport';
import { DataFormatter } from '#util/DataFormatter';
import { type ImportOutcome, ImportXMLOperation } from './ImportXMLOperation';
import type { ImportMessage } from './ValidateFormXMLOperation';

/** What can be imported, for whoever has chosen something else. */
function importable(): string {
  const symbols = ImportXMLOperation.allowsAll() ? '' : ` ${ImportXMLOperation.avaialbleBriskoImportForms.join(', ')}`;
  return `Zaimportować można formularze${symbols} zapisane poleceniem „Pobierz plik XML”, a nie e-Deklaracje, wydruki ani pliki z innych programów.`;
}

/** Imports the chosen files one after another and tells what came of them. */
export class ImportMultipleFilesOperation extends Operation<void> {
  private readonly service = DataService.currentService;
  private readonly files: File[];

  constructor(
    event: { target: { files?: Iterable<File> | null } },
    resultFunction: ResultFunction<void> | null = null,
    faultFunction: FaultFunction | null = null,
  ) {
    super(resultFunction, faultFunction);
    this.files = [...(event.target.files ?? [])];
  }

  override async execute(): Promise<void> {
    try {
      await this.chooseProfile();
    } catch (fault) {
      this.applyFault(fault);
      return;
    }
    const outcomes: ImportOutcome[] = [];
    for (const file of this.files) outcomes.push(await new ImportXMLOperation(file).asyncExecute());
    report(outcomes, this.service!.currentProfile!);
    this.applyResult();
  }

  /** Where forms are kept without tax years, the first profile takes them, a new one if need be. */
  private async chooseProfile(): Promise<void> {
    const { service } = this;
    if (service?.currentProfile) return;
    if (!Config.isBrisko() || service?.getKey() !== DataService.DB_LOCAL) {
      Dialogs.alert('Brak aktualnego profilu. Dodaj najpierw profil, żeby można było importować.');
      throw new FaultVO(1, 'Brak aktualnego profilu');
    }
    const profile = service.dbProfiles.getItemAt(0) ?? (await service.createProfile(T.profileDefaultName));
    await DataService.loadProfile(service, profile);
  }
}

/** Tells what of all files is stored now, and where, and what is not. */
function report(outcomes: readonly ImportOutcome[], current: DBProfile): void {
  const forms = outcomes.flatMap(({ importedForms }) => importedForms);
  const errors = outcomes.flatMap(({ err }) => err.map(print));
  const sections: ImportSection[] = [...new Set(forms.map(({ profile_id }) => profile_id))].map((id) => {
    const own = forms.filter(({ profile_id }) => profile_id === id);
    return { heading: headingOf(own.length, id, current), lines: own.map(({ title }) => `- ${title}`) };
  });
  if (outcomes.some(({ isForeign }) => isForeign)) errors.push(importable());
  sections.push(
    { heading: 'Wystąpiły błędy importu:', kind: 'error', lines: errors },
    { heading: 'Ostrzeżenie:', kind: 'warning', lines: outcomes.flatMap(({ warnings }) => warnings.map(print)) },
  );
  void showImportReport(sections, 'Brak danych do zaimportowania');
}

function headingOf(count: number, profileId: string | null, current: DBProfile): string {
  const profile = DataService.currentService!.dbProfiles.getItemById(profileId) ?? current;
  const year = profile.year === current.year ? '' : `, rok ${profile.year}`;
  return `Zaimportowano ${DataFormatter.getValidForm(count, DataFormatter.FORMAT_FROMULARZE)} do profilu ${profile.title}${year}:`;
}

function print({ form, message }: ImportMessage): string {
  return form ? `- ${form.title}: ${message}` : `- ${message}`;
}
