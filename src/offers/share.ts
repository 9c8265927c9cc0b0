import { Config } from '#settings/Config';
import { shell } from '#util/shell';

interface SharedLink {
  title: string;
  text?: string;
  url: string;
}

/** What hands a link to the device's other applications, if there is anything. */
export function findSharing(): ((link: SharedLink) => Promise<void>) | null {
  return (Config.NATIVE_SHELL ? shell().share : navigator.share?.bind(navigator)) ?? null;
}

export async function share(link: SharedLink): Promise<void> {
  try {
    await findSharing()!(link);
    console.log('Successfully shared');
  } catch (error) {
    console.log('Error sharing:', error);
  }
}
