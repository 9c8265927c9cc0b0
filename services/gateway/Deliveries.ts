import { randomBytes } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** A declaration that reached the gateway. */
export interface Delivery {
  refId: string;
  /** The identifier of the message that brought it. */
  message: string;
  received: string;
  /** Came by the address of the test gateway. */
  test: boolean;
  signed: boolean;
  /** The signature holds. */
  genuine: boolean;
  /** The taxpayer has filed a return of this form and year before, and this one is no correction. */
  second: boolean;
  document: string;
  /** How often its receipt has been asked for. */
  requests: number;
}

/** What the gateway holds, a file for each delivery. */
export class Deliveries {
  constructor(private readonly folder: string) {
    mkdirSync(folder, { recursive: true });
  }

  /** All deliveries in the order in which they came. */
  all(): Delivery[] {
    return this.files().map((file) => this.read(file));
  }

  find(refId: string): Delivery | undefined {
    const file = `${refId}.json`;
    // The id comes from outside and names a file.
    if (/^[0-9a-f]{32}$/.test(refId) && existsSync(join(this.folder, file))) return this.read(file);
  }

  findMessage(id: string): Delivery | undefined {
    return this.all().find(({ message }) => message === id);
  }

  add(delivery: Omit<Delivery, 'refId' | 'requests'>): Delivery {
    const number = String(this.files().length + 1).padStart(8, '0');
    return this.save({ refId: number + randomBytes(12).toString('hex'), ...delivery, requests: 0 });
  }

  save(delivery: Delivery): Delivery {
    writeFileSync(join(this.folder, `${delivery.refId}.json`), JSON.stringify(delivery, null, 2));
    return delivery;
  }

  private files(): string[] {
    return readdirSync(this.folder).sort();
  }

  private read(file: string): Delivery {
    return JSON.parse(readFileSync(join(this.folder, file), 'utf8'));
  }
}
