/** The step back after the last closing, until the browser has taken it. */
let steppingBack: Promise<void> | null = null;
/** What is open, the topmost last: Back closes that one. */
const opened: (() => void)[] = [];

/**
 * Lets the browser's Back close what lies over the page, while the page stays. To be called when it opens; what it returns,
 * when it has closed.
 */
export function closeOnBack(close: () => void): () => void {
  let address: string | null = null;
  let isOpen = true;
  const end = () => {
    isOpen = false;
    if (address === null) return;
    opened.splice(opened.indexOf(handleBack), 1);
    window.removeEventListener('popstate', handleBack);
  };
  const handleBack = () => {
    if (steppingBack || opened.at(-1) !== handleBack) return;
    end();
    close();
  };
  const listen = () => {
    if (!isOpen) return;
    address = location.href;
    // One more entry for the same address: the router hears nothing of it.
    history.pushState(history.state, '');
    opened.push(handleBack);
    window.addEventListener('popstate', handleBack);
  };
  // The step back of another one must not close this one.
  if (steppingBack) steppingBack.then(listen);
  else listen();
  return () => {
    if (!isOpen) return;
    end();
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
