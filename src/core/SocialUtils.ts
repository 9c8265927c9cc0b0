import { Utils } from '#actions/Utils';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { T } from '#texts/T';
import { format } from '#util/format';

const { sites, social } = deployment;

interface Recommendation {
  link: string;
  topic: string;
  description: string;
  /** The address of a picture. */
  picture: string;
}

/** How each kind of page takes a recommendation. */
const ADDRESSES = {
  mail: ({ description, link, topic }: Recommendation) => {
    const [subject, body] = [topic, `${description} ${link}`].map(encodeURIComponent);
    return `mailto:?subject=${subject}&body=${body}`;
  },
  fb: ({ link, picture }: Recommendation) => {
    const { facebookAppId: app_id, facebookShare } = social;
    // Without an application of one's own there, a link alone is taken.
    const query: Record<string, string> = app_id
      ? { app_id, link, redirect_uri: social.facebook, caption: sites.zelvo, picture }
      : { u: link };
    return pageOf(facebookShare, query);
  },
  tw: ({ description, link }: Recommendation) => pageOf(social.twitterShare, { text: description, url: link, hashtags: 'zelvo' }),
};
export type SocialKind = keyof typeof ADDRESSES;

/** Recommends the application to friends of the user, in his own name. */
export class SocialUtils {
  /** Where he does so; empty where the installation names no page for it. */
  static addressOf(kind: SocialKind, changes: Partial<Recommendation> = {}): string {
    return ADDRESSES[kind]({
      link: sites.zelvo,
      topic: format(T.shareTopic, Config.AKTUALNY_ROK),
      description: kind === 'tw' ? T.shareDescriptionTW : T.shareDescription,
      picture: social.sharePicture,
      ...changes,
    });
  }

  static sendFriends(kind: SocialKind, changes?: Partial<Recommendation>): void {
    Utils.navigateToURL(SocialUtils.addressOf(kind, changes));
  }
}

function pageOf(page: string, query: Record<string, string>): string {
  const given = Object.entries(query).filter(([, value]) => value);
  return page && `${page}?${new URLSearchParams(given)}`;
}
