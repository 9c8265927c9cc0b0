/** A return that cannot be computed; the message tells the taxpayer what has to change. */
export class Refusal extends Error {}
