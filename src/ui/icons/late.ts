/** Fetches a module when it is first asked for. When that fails there is nothing for now, and the next one to ask tries again. */
export function late<M extends object>(load: () => Promise<M>): () => Promise<Partial<M>> {
  let module: Promise<Partial<M>> | null = null;
  return () => {
    module ??= load().catch(() => {
      module = null;
      return {};
    });
    return module;
  };
}
