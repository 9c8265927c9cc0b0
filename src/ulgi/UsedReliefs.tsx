import type { ContentContext } from '#kreator/content/ContentContext';
import type { ReliefFlag } from '#pit/reliefs';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { T } from '#texts/T';
import { HelpIcon } from '#ui/HelpIcon';
import { Image } from '#ui/Image';
import { Images } from '#ui/Images';
import { ListItem } from '#ui/ListItem';

type UsedRelief = readonly [image: string, label: string | ((year: string) => string), articleLabel?: string, article?: string];

/** How each flag is shown, in this order. */
const RELIEFS: Record<ReliefFlag | 'czyUlgi85528', UsedRelief> = {
  czyUlgaDzieci: [Images.OPTYMALIZATOR_DZIECI, 'Ulga na dzieci', 'Więcej o uldze prorodzinnej', T.linkUlgaProrodzinna],
  czyUlgaRehab: [
    Images.OPTYMALIZATOR_REHABILITACJA,
    'Ulga rehabilitacyjna',
    'Więcej o uldze rehabilitacyjnej',
    T.linkUlgaRehabilitacyjna,
  ],
  czyUlgaDarowizny: [Images.OPTYMALIZATOR_DAROWIZNY, 'Darowizny', 'Więcej o darowiznach', T.linkDarowizny],
  czyUlgaInternet: [Images.OPTYMALIZATOR_INTERNET, 'Ulga internetowa', 'Więcej o uldze internetowej', T.linkUlgaInternetowa],
  czyUlgaAbolicyjna: [Images.OPTYMALIZATOR_ABOLICJA, 'Ulga abolicyjna', 'Więcej o uldze abolicyjnej', T.linkUlgaAbolicyjna],
  czyUlgaBudowlana: [
    Images.OPTYMALIZATOR_MIESZKANIOWE,
    'Ulgi mieszkaniowe',
    'Więcej o odliczeniach mieszkaniowych',
    T.linkUlgiIOdliczenia,
  ],
  czyUlgaIKZE: [Images.OPTYMALIZATOR_IKZE, 'Ulga IKZE', 'Więcej o odliczeniach IKZE', T.linkUlgaIKZE],
  czyUlgaTermo: [
    Images.OPTYMALIZATOR_TERMO,
    'Ulga termomodernizacyjna',
    'Więcej o uldze termomodernizacyjnej',
    T.linkUlgaTermomodernizacyjna,
  ],
  czyUlgi85528: [
    Images.OPTYMALIZATOR_ULGA_DO_85528,
    (year) => `Zwolnienie do ${ZelvoUtils.formatAmountNoWrap(Stale.limitZwolnieniaDo26rz(year), 0)}`,
  ],
  czyUlgaZwiazkiZawodowe: [Images.OPTYMALIZATOR_ULGA_ZWIAZKI, 'Składki na związki zawodowe'],
  czyUlgaRenowacje: [Images.OPTYMALIZATOR_ULGA_ZABYTKI, 'Ulga na zabytki'],
  czyUlgaNabycieAkcji: [Images.OPTYMALIZATOR_ULGA_INWESTYCJE, 'Ulga na lokowanie środków i inwestowanie'],
  czyUlgiOdliczenieOdDochoduDG: [Images.OPTYMALIZATOR_ULGA_DZIALANOSC, 'Odliczenia od dochodu dla działalności gospodarczej'],
};

/** The reliefs that the return uses. */
export function UsedReliefs({ page }: { page: ContentContext }) {
  const flags = page.dane.czyUlgiFlagi();
  const used = Object.entries(RELIEFS).filter(([flag]) => flags[flag as keyof typeof RELIEFS]);
  if (!used.length) return null;
  return (
    <div className="relief-entries">
      {used.map(([flag, [image, label, articleLabel, article]]) => (
        <ListItem key={flag} hoverable={false} modifier="longdivider">
          <div className="left">
            <Image src={image} size={32} />
          </div>
          <div className="center">
            <b>{typeof label === 'function' ? label(page.rok) : label}</b>
          </div>
          {article && (
            <div className="right">
              <HelpIcon label={articleLabel} url={article} />
            </div>
          )}
        </ListItem>
      ))}
    </div>
  );
}
