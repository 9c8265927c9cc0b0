import { BindableObject } from '#data/BindableObject';
import { DataService } from '#data/DataService';
import { DBProfile } from '#data/DBProfile';
import { DriveFeaturesConfig } from '#data/DriveFeaturesConfig';
import { FaultVO } from '#lib/FaultVO';
import { type FaultFunction, Operation, type ResultFunction } from '#lib/Operation';
import { Config } from '#settings/Config';
import { T } from '#texts/T';
import { base64encode } from '#util/conversions';
import type { XMLTree } from '#util/XMLWriter';
import { DBFile } from './DBFile';
import type { DBForm } from './DBForm';
import { printFormFile } from './formFile';
import { ImportData } from './ImportData';
import { ports } from './ports';
import { printXML } from './productServer';

/** The automatic test whose files are compared with those of another run: times and ids would differ. */
const IMPORT_EXPORT_TEST = 2;

/** Writes the form file of one document, on request with the files that are attached to it. */
export class FormGetXMLOperation extends Operation<string> {
  constructor(
    private readonly form: DBForm,
    private readonly ignoreDates = false,
    private readonly loadFileAttachments = false,
    resultFunction: ResultFunction<string> | null = null,
    faultFunction: FaultFunction | null = null,
  ) {
    super(resultFunction, faultFunction);
  }

  override async execute(): Promise<void> {
    try {
      await this.complete();
      const files = this.loadFileAttachments ? await this.loadFiles() : [];
      const onServer = DriveFeaturesConfig.SERVER_XML_PRINT && !this.form.extraData;
      this.applyResult(onServer ? await this.printOnServer(files) : this.print(files));
    } catch (error) {
      this.applyFault(error);
    }
  }

  private async complete(): Promise<void> {
    const { form } = this;
    const service = DataService.getItemService(form);
    await service?.loadObject(form);
    form.profile_id ??= DataService.getCurrentProfileID();
  }

  private async loadFiles(): Promise<DBFile[]> {
    const { attachments, id } = this.form;
    const files: DBFile[] = [];
    for (const attachment of attachments?.source ?? []) {
      const content = await ports.downloadAttachment(attachment).catch(({ status }) => {
        throw new FaultVO(status, T.attachmentNotLoaded);
      });
      files.push(DBFile.of(attachment, content, id));
    }
    return files;
  }

  private print(files: DBFile[]): string {
    try {
      const content = new ImportData();
      content.Profiles = [Object.assign(this.makeProfile(), { FormsList: [this.form] }, files.length && { FilesList: files })];
      const tree = content.serializeToXML();
      this.dropWhatDiffers(tree);
      if (Config.IS_TESTING) console.log('FormGetXMLOperation.getFormXML', base64encode(JSON.stringify(tree)));
      return printFormFile(tree);
    } catch (error) {
      console.error('FormGetXMLOperation.getFormXML', 'Invalid xml', error);
      throw new FaultVO(1, 'Nie udało się pobrać poprawnego pliku XML', error);
    }
  }

  /** A copy of the document's profile. */
  private makeProfile(): DBProfile {
    const { form } = this;
    const profile = DataService.getItemService(form)?.dbProfiles.getItemById(form.profile_id);
    if (profile) return profile.clone();
    const unknown = new DBProfile();
    unknown.title = T.profileDefaultName;
    return unknown;
  }

  private dropWhatDiffers({ Profiles: { item00: profile } }: XMLTree): void {
    for (const record of [profile, profile.FormsList.item00]) {
      const isCompared = Config.IS_TESTING && Config.TEST_NUMBER === IMPORT_EXPORT_TEST;
      if (this.ignoreDates || isCompared) {
        delete record.dataDod;
        delete record.dataMod;
      }
      if (isCompared) {
        delete record.id;
        delete record.meta_header.userAdd;
      }
    }
  }

  private async printOnServer(files: DBFile[]): Promise<string> {
    const record = this.form.serialize(true, true);
    const text = await printXML(record);
    if (!files.length) return text;
    const list = printFormFile(Object.assign(new BindableObject(), { FilesList: files }).serializeToXML());
    const piece = list.slice(list.indexOf('<FilesList'), list.indexOf('</FilesList>') + '</FilesList>'.length);
    return text.replace('<FormsList', () => `${piece}<FormsList`);
  }
}
