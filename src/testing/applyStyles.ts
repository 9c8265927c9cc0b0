import { onTestFinished } from 'vitest';
import styles from '#ui/styles/styles.css?inline';

/** Lays the application's styles over the page until the test ends. */
export function applyStyles(): void {
  const sheet = new CSSStyleSheet();
  sheet.replaceSync(styles);
  document.adoptedStyleSheets.push(sheet);
  onTestFinished(() => {
    document.adoptedStyleSheets = document.adoptedStyleSheets.filter((other) => other !== sheet);
  });
}
