import { unzipSync } from 'fflate';
import { HTTPException } from 'hono/http-exception';

/** Somebody's ticket may bring all his documents. */
const MAX_ENTRIES = 5000;

/**
 * The entries of an archive that a request carries. The application packs them as they are, so they are no larger than the archive:
 * what is compressed, or lies in it several times, could fill the memory.
 */
export function unpack(archive: Uint8Array): Record<string, Uint8Array> {
  let [count, size] = [0, 0];
  try {
    return unzipSync(archive, {
      filter: (entry) => {
        size += entry.size;
        if (entry.compression || size > archive.length || ++count > MAX_ENTRIES) throw new Error('too large');
        return true;
      },
    });
  } catch {
    throw new HTTPException(400, { message: 'Przesyłka nie jest archiwum ZIP albo jest za duża' });
  }
}
