import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';

export interface Mounted {
  host: HTMLElement;
  /** Draws another element in the same place. */
  render(element: ReactNode): void;
  unmount(): void;
}

const mounted = new Set<() => void>();

/** Draws an element into the page; it goes when the test ends. */
export function mount(element: ReactNode): Mounted {
  const host = document.body.appendChild(document.createElement('div'));
  const root = createRoot(host);
  const render = (next: ReactNode) => flushSync(() => root.render(next));
  const unmount = () => {
    mounted.delete(unmount);
    flushSync(() => root.unmount());
  };
  mounted.add(unmount);
  render(element);
  return { host, render, unmount };
}

export function unmountAll(): void {
  for (const unmount of mounted) unmount();
}
