import { Hono } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { computation } from './computation';
import { formFiles } from './formFiles';
import { printing } from './printing';

const MAX_SIZE = 20 * 1024 * 1024;

/** The product server: each group of addresses has a file of its own. */
export function productServer(): Hono {
  return new Hono()
    .use(bodyLimit({ maxSize: MAX_SIZE }))
    .route('/zelvo', computation())
    .route('/print', printing())
    .route('/', formFiles());
}
