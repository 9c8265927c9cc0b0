/** Settings of the kit's icons. */
export class UIConfig {
  /** Folder of the icon images. */
  iconsDir: string | null = null;
  /** Scale of the drawn icons inside their boxes. */
  iconsScale = 0.9;
}
