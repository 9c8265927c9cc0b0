/**
 * Lets the browser's Back close what fills the window, while the page beneath stays. To be called when it opens; what it
 * returns, when it has closed.
 */
export function closeOnBack(close: () => void): () => void {
  const address = location.href;
  let isOpen = true;
  const handleBack = () => {
    isOpen = false;
    close();
  };
  // One more entry for the same address: the router hears nothing of it.
  history.pushState(history.state, '');
  window.addEventListener('popstate', handleBack, { once: true });
  return () => {
    if (!isOpen) return;
    isOpen = false;
    window.removeEventListener('popstate', handleBack);
    // Whoever has gone on to another page meanwhile stays there.
    if (location.href === address) history.back();
  };
}
