import { Hono } from 'hono';
import { computation } from './computation';
import { formFiles } from './formFiles';
import { printing } from './printing';

/** The product server: each group of addresses has a file of its own. */
export function productServer(): Hono {
  return new Hono().route('/zelvo', computation()).route('/print', printing()).route('/', formFiles());
}
