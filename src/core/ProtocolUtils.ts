import { StatEvents } from '#log/StatEvents';
import { Stats } from '#log/Stats';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { Dialogs } from '#ui/Dialogs';
import { addressValue } from '#util/addressValue';
import { BrowserUtil } from '#util/BrowserUtil';

/** What goes into an address of the desktop program without being able to say more there. */
const PLAIN = /^[\w-]+$/;

/** Starts the desktop program that may be installed on this computer, through an address of its own scheme. */
export class ProtocolUtils {
  /** Offers the program after the start, in the PIT edition in a browser. */
  static init(): void {
    const isOppLink = !['', '0', '0000000000'].includes(addressValue('opp') ?? '') && addressValue('gov') !== null;
    if (Config.isZelvo() && !Config.NATIVE_SHELL && !Config.DEBUG && !isOppLink) ProtocolUtils._handleLaunch();
  }

  static _handleLaunch(url = ProtocolUtils.getUrl()): void {
    if (!DeviceUtil.isWindows()) {
      if (!Config.isZelvo()) Dialogs.showNotify('Przepraszamy, nie udało się otworzyć programu brisko na Twoim urządzeniu.');
      return;
    }
    if (!Config.BROWSER_FIREFOX && !Config.BROWSER_EDGE_CHROMIUM && !BrowserUtil.isEdgeOrIE()) return;
    console.log('ProtocolUtils._handleLaunch', url);
    // In a frame of its own an address that nothing answers to cannot take the application away.
    document.getElementById('protIframe')?.remove();
    document.body.append(Object.assign(document.createElement('iframe'), { id: 'protIframe', hidden: true, src: url }));
  }

  /** What the browser shows when it asks whether it may start the program. */
  static getUrl(): string {
    const button = Config.BROWSER_IE ? 'Zezwalaj' : 'Uruchom aplikację';
    const form = addressValue('formId') ?? '';
    const question = `?Aplikacja jest zainstalowana na komputerze - kliknij ${button}`;
    return `${Config.URL_PROTOCOL}://${question}${PLAIN.test(form) ? `&formularz_${form}` : ''}`;
  }

  /** Opens a profile, a document, a form or a view in the desktop program. */
  static launchDesktopBrisko(
    profileId: string | null,
    form: { id: string } | null = null,
    formDef: { id: string } | null = null,
    bringToFront = false,
    view = '',
  ): void {
    const parts: [name: string, value: string | null | undefined | false][] = [
      ['dbprofile', profileId],
      ['form', form?.id],
      ['formdef', formDef?.id],
      ['bringToFront', bringToFront && 'true'],
      ['view', view],
    ];
    const given = parts.map(([name, value]) => (value ? `&-${name}-${encodeURIComponent(value)}` : ''));
    const url = `${Config.URL_PROTOCOL}://-dblocation-drive${given.join('')}`;
    Stats.trackEvent(StatEvents.LAUNCH_DESKTOP_BRISKO, { action_name: view, page_location: url });
    ProtocolUtils._handleLaunch(url);
  }
}
