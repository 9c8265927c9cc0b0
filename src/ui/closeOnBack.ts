/** The step back after the last closing, until the browser has taken it. */
let steppingBack: Promise<void> | null = null;

/**
 * Lets the browser's Back close what fills the window, while the page beneath stays. To be called when it opens; what it
 * returns, when it has closed.
 */
export function closeOnBack(close: () => void): () => void {
  let address: string | null = null;
  let isOpen = true;
  const handleBack = () => {
    isOpen = false;
    close();
  };
  const listen = () => {
    if (!isOpen) return;
    address = location.href;
    // One more entry for the same address: the router hears nothing of it.
    history.pushState(history.state, '');
    window.addEventListener('popstate', handleBack, { once: true });
  };
  // The step back of another one must not close this one.
  if (steppingBack) steppingBack.then(listen);
  else listen();
  return () => {
    if (!isOpen) return;
    isOpen = false;
    window.removeEventListener('popstate', handleBack);
    // Whoever has gone on to another page meanwhile stays there.
    if (location.href === address) stepBack();
  };
}

function stepBack(): void {
  steppingBack = new Promise((resolve) => {
    const end = () => {
      steppingBack = null;
      resolve();
    };
    window.addEventListener('popstate', end, { once: true });
  });
  history.back();
}
