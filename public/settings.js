// What this installation has of its own; docs/installation.md tells what can stand here. Without an entry, what was built holds.
window.installation = {
  // services: 'https://uslugi.example',
};
