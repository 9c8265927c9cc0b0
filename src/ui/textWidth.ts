let canvas: CanvasRenderingContext2D | null = null;

/** The width of a text in a font, in pixels; nothing is laid out for it. */
export function textWidth(text: string, font: string): number {
  canvas ??= document.createElement('canvas').getContext('2d')!;
  canvas.font = font;
  return canvas.measureText(text).width;
}
