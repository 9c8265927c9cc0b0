/** A text whose contrast the examiner could not determine, mostly since something lies over its ground. */
export interface UnclearText {
  html: string;
  color: string;
  /** What it and all around it let through. */
  opacity: number;
  /** The contrast that it needs. */
  needed: number;
  /** Where it stands in the window. */
  boxes: { left: number; top: number; width: number; height: number }[];
}

/** Pictures of the window, with its texts and without. */
export interface Pictures {
  shown: string;
  bare: string;
}

// Journeys send these functions to their page: they know nothing but the browser.

/** Waits until everything has faded in. */
export async function settle(): Promise<void> {
  await new Promise((resolve) => setTimeout(resolve, 100));
  // A busy page has not drawn by then, nor brought what floats to its place.
  for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
  const passing = document.getAnimations().filter((animation) => animation.effect?.getTiming().iterations !== Infinity);
  // What is taken away meanwhile never ends.
  await Promise.allSettled(passing.map((animation) => animation.finished));
}

/** Has the examiner go through the page, and gives what it is sure of and what it is not. */
export async function examine(selector: string): Promise<{ faults: string[]; unclear: UnclearText[] }> {
  const { axe } = window as any;
  // A small target counts where another one is near; regions are the business of whole pages.
  const rules = { 'target-size': { enabled: true }, ...(selector === 'html' ? {} : { region: { enabled: false } }) };
  const { incomplete, violations } = await axe.run(selector, {
    elementRef: true,
    preload: false,
    resultTypes: ['violations', 'incomplete'],
    selectors: false,
    rules,
  });
  const dialog = [...document.querySelectorAll('[aria-modal=true]')].at(-1);
  // Nobody reads what lies dimmed beneath a dialog, be it another dialog; and what is marked in the field in use has the system's colours.
  const isRead = ({ element }: any) => element !== document.activeElement && (!dialog || dialog.contains(element));
  const nodes = incomplete.flatMap((rule: any) => (rule.id === 'color-contrast' ? rule.nodes.filter(isRead) : []));
  const unclear = nodes.map(({ element, html }: { element: HTMLElement; html: string }) => {
    const isEmpty = element instanceof HTMLInputElement && !element.value;
    const { color, fontSize, fontWeight } = getComputedStyle(element, isEmpty ? '::placeholder' : null);
    const size = Number.parseFloat(fontSize);
    const isLarge = size >= 24 || (size >= 18.66 && Number(fontWeight) >= 700);
    const range = document.createRange();
    const texts = [...element.childNodes].filter(({ nodeType }) => nodeType === Node.TEXT_NODE);
    const rects = texts.flatMap((text) => {
      range.selectNodeContents(text);
      return [...range.getClientRects()];
    });
    let opacity = 1;
    for (let at: Element | null = element; at; at = at.parentElement) opacity *= Number(getComputedStyle(at).opacity);
    const boxes = (texts.length ? rects : [element.getBoundingClientRect()]).map(({ height, left, top, width }) => ({
      height,
      left,
      top,
      width,
    }));
    return { html, color, opacity, needed: isLarge ? 3 : 4.5, boxes };
  });
  // What floats belongs to the field or the button at which it stands.
  const isFloating = (id: string, element: Element) => id === 'region' && element.closest('.PopupManager');
  const faults = violations.flatMap(({ id, nodes }: any) =>
    nodes.filter(({ element }: any) => !isFloating(id, element)).map(({ html }: any) => `${id}: ${html}`),
  );
  return { faults, unclear };
}

/** Takes the colour from all texts, while everything else stays as it is; or gives it back. */
export function bareTexts(isBare: boolean): void {
  // The content policy keeps out any other style.
  const sheet = new CSSStyleSheet();
  sheet.replaceSync('*, ::placeholder { -webkit-text-fill-color: transparent !important; text-shadow: none !important }');
  const others = document.adoptedStyleSheets.filter((other) => !('isBare' in other));
  document.adoptedStyleSheets = isBare ? [...others, Object.assign(sheet, { isBare })] : others;
}

/** Holds the colour of each text against what lies behind its letters, and gives those that are too pale. */
export async function findPaleTexts([texts, { bare, shown }]: [UnclearText[], Pictures]): Promise<string[]> {
  const draw = (width: number, height: number) =>
    new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!;
  const read = async (png: string) => {
    const bytes = Uint8Array.from(atob(png), (character) => character.charCodeAt(0));
    const picture = await createImageBitmap(new Blob([bytes]));
    const canvas = draw(picture.width, picture.height);
    canvas.drawImage(picture, 0, 0);
    return canvas.getImageData(0, 0, picture.width, picture.height);
  };
  const colorOf = (color: string) => {
    const canvas = draw(1, 1);
    canvas.fillStyle = color;
    canvas.fillRect(0, 0, 1, 1);
    return canvas.getImageData(0, 0, 1, 1).data;
  };
  const luminance = (color: number[]) => {
    const [red, green, blue] = color.map((value) => {
      const part = value / 255;
      return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
    });
    return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
  };
  const [ground, picture] = [await read(bare), await read(shown)];
  if (texts.length && bare === shown) throw new Error('The texts did not go: nothing was compared.');
  const scale = picture.width / innerWidth;
  const pale: string[] = [];
  for (const { boxes, color, html, needed, opacity } of texts) {
    const ink = colorOf(color);
    const share = (ink[3] / 255) * opacity;
    // Another text lies over this one in its place.
    if (!share) continue;
    const found: number[] = [];
    for (const { height, left, top, width } of boxes) {
      const [bottom, right] = [Math.min((top + height) * scale, ground.height), Math.min((left + width) * scale, ground.width)];
      for (let y = Math.max(0, Math.round(top * scale)); y < bottom; y++) {
        for (let x = Math.max(0, Math.round(left * scale)); x < right; x++) {
          const at = 4 * (y * ground.width + x);
          const behind = [...ground.data.subarray(at, at + 3)];
          // Only where a letter is seen: the rest may be covered by something else.
          if (behind.every((value, part) => Math.abs(value - picture.data[at + part]) < 3)) continue;
          const seen = behind.map((value, part) => value + (ink[part] - value) * share);
          const [dark, light] = [luminance(behind), luminance(seen)].sort((a, b) => a - b);
          found.push((light + 0.05) / (dark + 0.05));
        }
      }
    }
    // The edges of what stands beside a letter are no ground.
    const ratio = found.sort((a, b) => a - b)[Math.floor(found.length / 10)];
    if (ratio < needed) pale.push(`contrast ${ratio.toFixed(2)} in place of ${needed}: ${html}`);
  }
  return pale;
}
