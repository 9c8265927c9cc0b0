import { ActionCommands } from '#actions/ActionCommands';
import { CryptoUtil } from '#data/CryptoUtil';
import { FaultVO } from '#lib/FaultVO';
import { bytesToText } from '#util/conversions';
import { LoadFormDefinitionOperation, type PackageFiles, readDocument } from './LoadFormDefinitionOperation';

/** Loads the package of a partner's form, which carries a file for the user, and saves that file. */
export class LoadOlvarFormDefinitionOperation extends LoadFormDefinitionOperation {
  protected override async readPackage(files: PackageFiles): Promise<undefined> {
    const { formDef } = this;
    const names = Object.keys(files);
    console.log('LoadOlvarFormDefinitionOperation', ...names);
    formDef.formData!.files = files;
    const { $: _, ...members } = readDocument(bytesToText(files['formdefxml.fdx'] ?? new Uint8Array())).formDef || {};
    formDef.deserializeFromXML({ $: members });
    const { runFile } = members;
    if (!runFile) throw new FaultVO(0, 'Błąd podczas otwierania dokumentu', formDef);
    await ActionCommands.downloadFile(readFile(files, runFile), 'your_file', 'application/octet-stream');
  }
}

/** The file behind its mark of enciphering. */
function readFile(files: PackageFiles, name: string): Uint8Array {
  try {
    return CryptoUtil.decryptForm(bytesToText(files[name].subarray(5)));
  } catch (error) {
    throw new FaultVO(0, 'Błąd ładowania plików z archiwum ZIP', error);
  }
}
