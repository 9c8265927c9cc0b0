import { DataService } from '#data/DataService';
import { type FaultFunction, Operation, type ResultFunction } from '#lib/Operation';
import { Config } from '#settings/Config';
import type { DBForm } from './DBForm';

/** Something that the import tells of a form. */
export interface ImportMessage {
  form: DBForm | null;
  message: string;
}

/** An imported form that may be saved, or why it may not; a warning may go with either. */
export interface ImportCheck {
  form?: DBForm;
  err?: ImportMessage;
  warning?: ImportMessage;
}

const CHANGE_ID = 'Zmień identyfikator importowanego formularza';

/** Compares an imported form with the stored ones. */
export class ValidateFormXMLOperation extends Operation<ImportCheck> {
  private readonly service = DataService.currentService!;

  constructor(
    private readonly form: DBForm,
    resultFunction: ResultFunction<ImportCheck> | null = null,
    faultFunction: FaultFunction | null = null,
  ) {
    super(resultFunction, faultFunction);
  }

  override async execute(): Promise<void> {
    const { form } = this;
    const stored = await this.find(this.service.currentProfile!.id);
    const message = stored ? this.compare(stored) : null;
    const refusal = stored ? refusalBy(stored) : await this.refusalByProfile();
    if (refusal) this.applyResult({ err: { form, message: refusal } });
    else this.applyResult({ form, ...(message && { warning: { form, message } }) });
  }

  /** The stored form of the same id, in one profile or in any. A damaged one may be written over. */
  private find(profileId: string | null): Promise<DBForm | null> {
    return this.service.loadObjectById(DataService.TABLE_FORMS, this.form.id, { profileId }).catch(() => null);
  }

  /** What to tell of the stored form that the imported one takes the place of. */
  private compare(stored: DBForm): string | null {
    const version = Number(this.form.version);
    this.form.version = stored.version;
    if (stored.deleted) return 'Importowany formularz znajdował się w koszu i został przeniesiony do listy formularzy';
    if (version === stored.version) return null;
    const age = version > stored.version ? 'nowszej' : 'starszej';
    return `Importowany formularz jest w ${age} wersji niż istniejący w profilu. Formularz został nadpisany.`;
  }

  /** In the PIT flavour a form belongs to one tax year alone. */
  private async refusalByProfile(): Promise<string | null> {
    const stored = Config.isBrisko() ? null : await this.find(null);
    if (!stored) return null;
    const { dbProfiles } = this.service;
    const profile = dbProfiles.getItemById(stored.profile_id);
    const ofYear = dbProfiles.filter(({ year }) => Number(year) === Number(profile?.year));
    const title = ofYear.length > 1 ? `, profil: ${profile?.title}` : '';
    return `Importowany formularz istnieje już w roku podatkowym: ${profile?.year ?? ''}${title}. ${CHANGE_ID}`;
  }
}

function refusalBy(stored: DBForm): string | null {
  const isLocked = stored.meta_header.noneditable;
  return isLocked ? `Importowany formularz już jest zapisany i zablokowany do edycji. ${CHANGE_ID}` : null;
}
