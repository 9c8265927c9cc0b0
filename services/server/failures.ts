import type { HttpBindings } from '@hono/node-server';
import { Hono, type MiddlewareHandler } from 'hono';

/** How an address misbehaves: each member alone or together with `delay`. */
export interface Failure {
  /** Addresses whose path holds this text. */
  path: string;
  /** Milliseconds before the answer. */
  delay?: number;
  /** Answer with this status and no sense. */
  status?: number;
  /** Answer 200 with this text instead of the real answer. */
  body?: string;
  /** `lost`: do the work, then cut the connection. `refused`: cut it at once. `silent`: never answer. */
  connection?: 'lost' | 'refused' | 'silent';
  /** How many requests it takes; without it all. */
  times?: number;
}

/** The switch with which tests make any address slow, broken or dumb. */
export class Failures {
  private list: Failure[] = [];

  /** PUT replaces the list of failures, GET shows what is left of it. */
  readonly routes = new Hono()
    .put('/', async (c) => {
      this.list = await c.req.json<Failure[]>();
      return c.json(this.list);
    })
    .get('/', (c) => c.json(this.list));

  readonly middleware: MiddlewareHandler<{ Bindings: HttpBindings }> = async (c, next) => {
    const failure = this.take(c.req.path);
    if (!failure) return next();
    if (failure.delay) await new Promise((done) => setTimeout(done, failure.delay));
    if (failure.connection === 'silent') return new Promise<never>(() => {});
    if (failure.connection) {
      if (failure.connection === 'lost') await next();
      c.env?.incoming?.socket.destroy();
      c.res = c.body(null);
      return;
    }
    if (failure.status) return c.text(failure.body ?? '', failure.status as 500);
    if (failure.body !== undefined) return c.text(failure.body);
    return next();
  };

  private take(path: string): Failure | undefined {
    const failure = this.list.find((f) => path.includes(f.path) && f.times !== 0);
    if (failure?.times) failure.times--;
    return failure;
  }
}
