/**
 * Lets TypeScript import chromium.mjs; an undefined path means that no Chromium was found.
 */
export function chromiumPath(): string | undefined;
export const launchOptions: { executablePath: string | undefined; args: string[] };
