import { DataService } from '#data/DataService';
import { FaultVO } from '#lib/FaultVO';
import { type FaultFunction, Operation, type ResultFunction } from '#lib/Operation';
import { Config } from '#settings/Config';
import { plainText } from '#texts/plainText';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { DataFormatter } from '#util/DataFormatter';
import { type ImportOutcome, ImportXMLOperation } from './ImportXMLOperation';
import type { ImportMessage } from './ValidateFormXMLOperation';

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
    for (const file of this.files) {
      // The user has been told of a file that could not be read.
      const outcome = await new ImportXMLOperation(file).asyncExecute().catch(() => null);
      if (outcome) outcomes.push(outcome);
    }
    if (outcomes.length || !this.files.length) this.report(outcomes);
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

  private report(outcomes: ImportOutcome[]): void {
    const forms = outcomes.flatMap(({ importedForms }) => importedForms);
    const lines: string[] = [];
    if (forms.length) {
      const count = DataFormatter.getValidForm(forms.length, DataFormatter.FORMAT_FROMULARZE);
      lines.push(`Zaimportowano ${count} do profilu ${plainText(this.service!.currentProfile!.title)}:`);
      lines.push(...forms.map(({ title }) => `- ${plainText(title)}`));
    }
    const add = (heading: string, className: string, messages: ImportMessage[]) => {
      if (!messages.length) return;
      lines.push(`<span class="${className}">${heading}</span>`);
      lines.push(...messages.map(({ form, message }) => plainText(form ? `- ${form.title}: ${message}` : `- ${message}`)));
    };
    add(
      'Wystąpiły błędy importu:',
      'error-item',
      outcomes.flatMap(({ err }) => err),
    );
    add(
      'Ostrzeżenie:',
      'warning-item',
      outcomes.flatMap(({ warnings }) => warnings),
    );
    if (!lines.length) lines.push('Brak danych do zaimportowania');
    Dialogs.alert(lines.join('<br>'), { html: true });
  }
}
