/*
 * Puts the debug panels one under another as the content of a settings page. The panels get no
 * props from here: each reads its own data, so they can be moved or removed one by one. The panel
 * of the phone application is mounted only when Config.NATIVE_SHELL is truthy, and its effects do
 * not run otherwise.
 */
import { BaseSettingsPage } from '#core/BaseSettingsPage';
import { Config } from '#settings/Config';
import { DebugAutoTest } from './DebugAutoTest';
import { DebugBrisko } from './DebugBrisko';
import { DebugNativeShell } from './DebugNativeShell';
import { DebugServerSettings } from './DebugServerSettings';
import { DebugServiceData } from './DebugServiceData';
import { DebugSystemInfo } from './DebugSystemInfo';
import { DebugTEP } from './DebugTEP';
import { DebugUI } from './DebugUI';
import { DebugUserId } from './DebugUserId';
import { DebugZelvo } from './DebugZelvo';

/** What the application thinks, for those who help a taxpayer on the telephone and for those who develop it. */
export class DebugPage extends BaseSettingsPage {
  override getInitialState() {
    // The state of the base class is spread first, so that this title wins over one set there.
    return { ...super.getInitialState(), title: 'Debug' };
  }

  override renderContent() {
    return (
      <>
        <DebugServiceData />
        <DebugUserId />
        <DebugUI />
        <DebugBrisko />
        <DebugSystemInfo />
        <DebugServerSettings />
        <DebugZelvo />
        <DebugTEP />
        {Config.NATIVE_SHELL && <DebugNativeShell />}
        <DebugAutoTest />
      </>
    );
  }
}
