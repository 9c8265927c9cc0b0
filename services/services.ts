import type { Service } from './server/createServer';

/** The outside servers that this machine answers for, by the address they are mounted at. */
export const services: Record<string, Service> = {};
