import { Hono } from 'hono';
import { computation } from './computation';

/** The product server: each group of addresses has a file of its own. */
export function productServer(): Hono {
  return new Hono().route('/zelvo', computation());
}
