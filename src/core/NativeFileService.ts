/*
 * Wraps the file functions of the phone shell and turns their failures into messages in Polish.
 * Both platform variants of saving only choose a place and hand over to save at the bottom, which
 * walks from the base folder to the written file and reports through callbacks. Opening and
 * sharing tell the user by notices instead, and reading reports through callbacks again. The shell
 * must offer files before opening or reading is asked for.
 */
import { Config } from '#settings/Config';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { type ShellEntry, shell } from '#util/shell';

type Fault = ((message: string) => void) | null;
type Saved = ((path: string) => void) | null;

/**
 * Compared as whole strings: a type with a charset behind it would not count as XML.
 */
const XML_TYPES = ['application/xml', 'text/xml', 'application/briskoxml', 'application/zelvoxml', 'application/zelvo'];

/** What the codes of the device's file errors mean. */
const ERRORS: Record<string, string> = {
  1: 'A required file or directory could not be found at the time an operation was processed. For example, a file did not exist but was being opened.',
  2: 'Access to the files were denied for one of the following reasons: The files might be unsafe for access within a Web application. Too many calls are being made on file resources. Other unspecified security error code or situations.',
  4: 'The file or directory cannot be read, typically due to permission problems that occur after a reference to a file has been acquired (for example, the file or directory is concurrently locked by another application).',
  5: 'The URL is malformed. Make sure that the URL is complete and valid.',
  6: 'The state of the underlying file system prevents any writing to a file or a directory.',
  7: 'The operation cannot be performed on the current state of the interface object. For example, the state that was cached in an interface object has changed since it was last read from disk.',
  8: 'Syntax error.',
  9: 'The modification requested is not allowed. For example, the app might be trying to move a directory into its own child or moving a file into its parent directory without changing its name.',
  10: "Either there's not enough remaining storage space or the storage quota was reached and the user declined to give more space to the database. To ask for more storage, see Managing HTML5 Offline Storage.",
  11: 'The app looked up an entry, but the entry found is of the wrong type. For example, the app is asking for a directory, when the entry is really a file.',
  12: 'The file or directory with the same path already exists.',
};

/** Saves, opens and shares files of the phone, and reads those that came with the application. */
export class NativeFileService {
  /** Saves a file where the user finds it, with `internal` (on Android) where only the application does. */
  static saveBinaryData(fileName: string, data: BlobPart, result: Saved = null, fault: Fault = null, internal = false): void {
    // Where neither flag is set nothing is saved and neither callback is called. The internal
    // choice has no counterpart on iOS and is not passed on.
    if (Config.IS_ANDROID) NativeFileService.saveBinaryData_android(fileName, data, result, fault, internal);
    else if (Config.IS_IOS) NativeFileService.saveBinaryData_IOS(fileName, data, result, fault);
  }

  static saveBinaryData_IOS(fileName: string, data: BlobPart, result: Saved = null, fault: Fault = null): void {
    // The promise may be dropped because save catches the errors of its file steps and reports
    // them to the fault callback.
    void save({ base: 'synced', folder: 'zelvo', baseName: 'root' }, fileName, data, result, fault);
  }

  static saveBinaryData_android(
    fileName: string,
    data: BlobPart,
    result: Saved = null,
    fault: Fault = null,
    internal = false,
  ): void {
    // The path is joined to the base as it stands, so the external base must end with a slash:
    // "sd/" and "Download/" give "sd/Download/".
    const place = internal ? ({ base: 'data' } as const) : ({ base: 'external', path: 'Download/' } as const);
    void save({ ...place, baseName: 'Download' }, fileName, data, result, fault);
  }

  /** Offers a file to other applications. */
  static async shareExternalFile(address: string, displayName = ''): Promise<void> {
    try {
      await shell().files!.share(address);
      Dialogs.showNotify(`Poprawnie udostępniono plik ${displayName}`);
    } catch (error) {
      console.error('NativeFileService.shareExternalFile', error);
      Dialogs.showNotify('Błąd udostępniania.', { style: MessageStyle.STYLE_ERROR });
    }
  }

  /** Opens a file in the device's viewer. iOS has none for XML: there it is shared. */
  static async openExternalFile(address: string, mimeType = 'application/pdf', displayName = ''): Promise<void> {
    console.log('NativeFileService.openExternalFile', address, mimeType);
    if (Config.IS_IOS && XML_TYPES.includes(mimeType)) {
      await NativeFileService.shareExternalFile(address, displayName);
      return;
    }
    const files = shell().files!;
    // A failed lookup is logged and becomes undefined, so the method ends on the next line without
    // a notice to the user.
    const entry = await files.resolve(address).catch((error) => console.error('NativeFileService.openExternalFile', error));
    if (!entry) return;
    try {
      // Passes the address of the resolved entry, not the one given: "sd/a b.xml" may come back as
      // "sd/a%20b.xml".
      await files.open(entry.address, mimeType);
    } catch (error) {
      console.warn('NativeFileService.openExternalFile', error);
      // Without a name to show, the failure stays in the console. With one, the user learns that
      // the file exists, as it was resolved above.
      if (!displayName) return;
      const message = `Zapisano na urządzeniu plik: ${displayName}`;
      Dialogs.showNotify(message, { className: 'NotifySaveFile' });
    }
  }

  /** Reads a file that came with the application; one of the type "json" is parsed. */
  static async loadFileContents(
    path: string,
    type: string,
    result: ((content: any) => void) | null,
    fault: Fault,
  ): Promise<void> {
    const files = shell().files!;
    // Shared by both failures below, so each is logged with its path before the caller hears of
    // it.
    const end = (message: string) => {
      console.error('NativeFileService.loadFileContents', path, message);
      fault?.(message);
    };
    let entry: ShellEntry;
    try {
      // The given path is relative to the www folder: "data/a.json" becomes "app/www/data/a.json"
      // when the application folder is "app".
      entry = await files.resolve(`${files.folders.application}/www/${path}`);
    } catch (error) {
      end(NativeFileService.getErrorMessage(error));
      return;
    }
    // Declared outside the try so that the catch can still tell how much had been read.
    let text = '';
    let content: unknown;
    try {
      content = text = await entry.readText();
      if (type === 'json') content = JSON.parse(text);
    } catch (error) {
      // JSON.parse throws a SyntaxError, so this one means that the text arrived but could not be
      // parsed. Other errors get the general message and no alert.
      const isRead = error instanceof SyntaxError;
      // Ends with the length of the text. An empty file also fails to parse, and its length of 0
      // gives way to "Empty result".
      const message = isRead ? `Błąd parsowania JSON ${error.message}, ${text.length || 'Empty result'}` : 'Load file Error';
      files.reportError(message);
      if (isRead) window.alert(message);
      end(message);
      return;
    }
    // Stands after the try, so that an error thrown by the callback is not reported as a failed
    // load.
    result?.(content);
  }

  /** What the code of a file error means. */
  static getErrorMessage(error: any): string {
    // An error that is null or has no code finds no entry and falls through to the general text.
    const message = ERRORS[error?.code];
    // An unlisted code 3 gives the general text followed by {"code":3}.
    return message ? `${message} code:${error.code}` : `Nieznany błąd: ${JSON.stringify(error)}`;
  }
}

/**
 * Tells save where to go: the base is looked up among the shell's folders, then path is appended
 * to its address, then folder is entered. The Android variants use at most path, the iOS one
 * folder.
 */
interface Place {
  base: 'data' | 'external' | 'synced';
  /** Stands behind the address of the base. */
  path?: string;
  /** Made in the base where it is missing. */
  folder?: string;
  /** What messages call the base. */
  baseName: string;
}

async function save({ base, baseName, folder, path = '' }: Place, name: string, data: BlobPart, result: Saved, fault: Fault) {
  // Names the step under way. It is changed before each further step, so the catch can say which
  // one failed without a try around each.
  let step = `podczas dostępu do katalogu ${baseName}`;
  let address: string;
  try {
    const files = shell().files!;
    // Inside the try, so that a shell without files also ends in the fault callback.
    let place = await files.resolve(files.folders[base] + path);
    step = 'podczas tworzenia katalogu Download';
    // Just a place with a folder goes one level deeper; otherwise the file is made in the resolved
    // place itself.
    if (folder) place = await place.getFolder(folder);
    step = `podczas tworzenia pliku ${name}`;
    const file = await place.getFile(name);
    step = 'podczas tworzenia FileWriter';
    const writer = await file.createWriter();
    step = `podczas zapisu pliku ${name}`;
    await writer.write(new Blob([data], { type: 'text/plain' }));
    // Callers get a readable path: "cloud/zelvo/m%C3%B3j%20PIT.pdf" becomes "cloud/zelvo/mój
    // PIT.pdf".
    address = decodeURIComponent(file.address);
  } catch (error) {
    const message = `Błąd ${step}: ${NativeFileService.getErrorMessage(error)}`;
    console.error('NativeFileService', message);
    fault?.(message);
    // Keeps the two outcomes apart: after a fault the result callback must not run, and address
    // has no value.
    return;
  }
  console.log('Successful file write...');
  // Called outside the try, so an error in the callback does not pass for a failed write.
  result?.(address);
}
