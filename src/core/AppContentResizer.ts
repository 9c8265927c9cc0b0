import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Config } from '#settings/Config';

/** Tells the application of the window's new size and of every scroll. */
export class AppContentResizer {
  constructor() {
    addEventListener('resize', this._resize);
    addEventListener('scroll', this._scroll, true);
    // Whoever turns his phone while the application starts.
    if (Config.WINDOW_W !== innerWidth) this._resize();
  }

  dispose(): void {
    removeEventListener('resize', this._resize);
    removeEventListener('scroll', this._scroll, true);
  }

  private readonly _resize = (): void => {
    if (Config.WINDOW_W !== innerWidth) {
      Config.WINDOW_W = innerWidth;
      send(AppEvent.APP_RESIZE_W);
    }
    if (Config.WINDOW_H !== innerHeight) {
      Config.WINDOW_H = innerHeight;
      send(AppEvent.APP_RESIZE_H);
    }
    send(AppEvent.APP_RESIZE);
  };

  private readonly _scroll = (): void => send(AppEvent.APP_SCROLL);
}

function send(type: string): void {
  AppDispatcher.dispatchEvent(new AppEvent(type, AppContentResizer));
}
