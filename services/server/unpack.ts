import { unzipSync } from 'fflate';
import { HTTPException } from 'hono/http-exception';

/** The entries of an archive that a request carries, so many bytes at most: a small one may hold more than fits into memory. */
export function unpack(archive: Uint8Array, maxSize: number): Record<string, Uint8Array> {
  let size = 0;
  try {
    return unzipSync(archive, {
      filter: ({ originalSize }) => {
        size += originalSize;
        if (size > maxSize) throw new Error('too large');
        return true;
      },
    });
  } catch {
    throw new HTTPException(400, { message: 'Przesyłka nie jest archiwum ZIP albo jest za duża' });
  }
}
