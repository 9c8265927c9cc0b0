import type { DBProfile } from '#data/DBProfile';
import type { DBForm } from '#model/DBForm';
import { Config } from '#settings/Config';
import { KavelDriveManagerConfig } from '#settings/KavelDriveManagerConfig';
import { Version } from '#settings/Version';
import { DataFormatter } from '#util/DataFormatter';

/** What the drive notes of the application that sends something. */
export function describeApplication() {
  return { app_partner: Config.getPartner(), app_version: `${Config.APP_TITLE} ${Version.getFullVersion()}` };
}

/** What the drive notes of a return, so that it can list returns without opening them. */
export function describeForm(form: DBForm, profile: DBProfile | null) {
  return {
    profilename: encodeURIComponent(profile?.title ?? ''),
    profileyear: profile?.year ?? 0,
    isnoneditable: String(form.temp_edeklaracjaStatus === 200),
    datemod: dateMod(form.dataMod),
    ...describeApplication(),
    form_is_twoj_epit: form.temp_twoj_epit,
    form_is_correction: Number(form.temp_edekl$CelZlozenia) === 2,
    form_status_upo: form.temp_edeklaracjaStatus,
    form_rok_podatkowy: Number.parseInt(form.temp_edekl$Rok, 10) || 0,
    form_krs_status: form.temp_krs_status,
    form_data_wysylki: form.temp_edeklaracjaDate$label,
    form_data_upo: form.temp_edekl_upo_date,
    form_upo_id: form.temp_edekl_upo_id,
    form_symbol: form.temp_symbol,
    form_secure_id: form.temp_formId,
    form_kod_urzedu: form.temp_edekl_kod_urzedu,
    form_date_mod_formatted: DataFormatter.formatDateTime(onDrive(form.dataMod)),
  };
}

/** The same for the removal of a return, which takes the return itself away. */
export function describeRemoved(form: DBForm): Record<string, string> {
  const all = Object.entries(describeForm(form, null));
  const own = all.filter(([name]) => name.startsWith('form_') || name === 'isnoneditable');
  return Object.fromEntries(own.map(([name, value]) => [name, String(value ?? null)]));
}

/** A time of this device as the drive counts it, in seconds. */
export function dateMod(date: Date | null): number {
  return Math.floor(onDrive(date).getTime() / 1000);
}

/** The time of this device at which the drive's copy was changed. */
export function localDate(seconds: number): Date {
  return new Date(seconds * 1000 - KavelDriveManagerConfig.serverTimeDiff);
}

/** All devices of an account move their times in this direction: what comes back from the drive has kept its time. */
function onDrive(date: Date | null): Date {
  return new Date((date?.getTime() ?? 0) + KavelDriveManagerConfig.serverTimeDiff);
}
