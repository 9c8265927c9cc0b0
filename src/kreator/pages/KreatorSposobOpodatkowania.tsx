import { FieldTypes } from '#fields/FieldTypes';
import { TextAreaField } from '#fields/TextAreaField';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { decidingIncomes } from '#pit/emptyIncome';
import { toldFor } from '#pit/ForWhom';
import { KreatorUtil } from '#pit/KreatorUtil';
import { isLapsed, lapseText } from '#pit/lapse';
import { ALONE, manners, SINGLE_PARENT, WITH_SPOUSE } from '#pit/manners';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { Image } from '#ui/Image';
import { Images } from '#ui/Images';
import { MessageStyle } from '#ui/MessageStyle';
import { format } from '#util/format';
import { BaseKreatorPage } from '../BaseKreatorPage';
import type { ContentContext } from '../content/ContentContext';
import type { PageContent } from '../content/PageContent';
import { conditionsOfManner } from './conditionsOfManner';

type Page = ContentContext<DaneKreatora>;

const JOINT = [2, 3];
const CORRECTION = 2;
/** A correction after an inquiry into tax avoidance. */
const AFTER_INQUIRY = 2;

const LOSS_OF_SPOUSE =
  'Dane, przychody i odliczenia małżonka zostaną usunięte z tego zeznania. Czy na pewno zmienić sposób opodatkowania?';

const PURPOSES = [
  { id: 1, label: 'złożenie zeznania' },
  { id: CORRECTION, label: 'korekta zeznania' },
];
const CORRECTIONS = [
  { id: 1, label: 'korekta deklaracji, o której mowa w art. 81 Ordynacji podatkowej' },
  {
    id: AFTER_INQUIRY,
    label:
      'korekta deklaracji składana w toku postępowania podatkowego w sprawie unikania opodatkowania, o której mowa w art. 81b § 1a Ordynacji podatkowej',
  },
];

/** The manner of settlement, the purpose of the return, and whether the prepared return is wanted. */
export const mannerOfTaxation: PageContent<DaneKreatora> = {
  rows: [
    { notice: ({ rok }) => lateness(rok), style: 'warning', when: (page) => !isCorrection(page) && isLate(page) },
    { notice: T.twojEpitSposobOpodatowaniaInfo, style: 'info', when: (page) => !isForOnePerson(page) },
    {
      heading: 'Sposób opodatkowania',
      help: ({ dane }) => (dane.sposobOpodatowania === WITH_SPOUSE ? T.kreatorSposobOpodatkowaniaZagranica : undefined),
      link: findArticle,
    },
    {
      name: 'sposobOpodatowania',
      type: FieldTypes.RADIO_GROUP,
      label: '',
      required: true,
      props: (page) => ({ dataProvider: listManners(page), newRowDesc: true, errLabel: 'Sposób opodatkowania' }),
    },
    {
      notice: ({ dane, rok }) => conditionsOfManner(dane.sposobOpodatowania, rok),
      style: 'warning',
      when: ({ dane, rok }) => conditionsOfManner(dane.sposobOpodatowania, rok),
    },
    { separator: true },
    { heading: 'Cel złożenia deklaracji' },
    {
      name: 'CelZlozenia',
      type: FieldTypes.RADIO_GROUP,
      label: '',
      required: true,
      props: { dataProvider: PURPOSES, errLabel: 'Cel złożenia deklaracji' },
    },
    {
      name: 'rodzajKorekty',
      type: FieldTypes.RADIO_GROUP,
      label: 'Rodzaj korekty',
      required: true,
      props: { dataProvider: CORRECTIONS },
      when: isCorrection,
      from: '2019',
    },
    {
      name: 'korekta_przyczyna',
      field: TextAreaField,
      label: (page) =>
        needsReason(page)
          ? T.kreatorSposobOpodatkowaniaKorektaRequired
          : "Możesz opcjonalnie wpisać uzasadnienie przyczyn korekty deklaracji (np. 'błędny numer NIP')",
      required: needsReason,
      when: isCorrection,
      from: '2019',
    },
    {
      name: 'korekta_przyczyna',
      field: TextAreaField,
      label: 'Przyczyna korekty (opcjonalnie)',
      help: T.kreatorSposobOpodatkowaniaKorekta,
      when: isCorrection,
      to: '2018',
    },
    { notice: ({ rok }) => format(T.symulatorStart, rok), style: 'warningBig', when: ({ rok }) => ZelvoUtils.isSymulator(rok) },
    {
      when: ({ kreator, rok }) => !Config.DORVIK && rok === Config.AKTUALNY_ROK && !kreator.twojEpitCancelled,
      block: [
        {
          block: [
            { separator: true },
            {
              heading: (
                <span className="twojepit-header">
                  <Image src={Images.TWOJ_EPIT_LOGO} />
                  Wczytaj Twój e-PIT
                </span>
              ),
            },
          ],
          when: () => Config.TWOJEPIT_AVAILABLE || Config.TWOJEPIT_MESSAGE,
        },
        {
          notice: T.twojEpitResultInfoStart,
          style: 'info',
          when: ({ dane }) => Config.TWOJEPIT_AVAILABLE && dane.twojEpitResult,
        },
        { name: 'twojEpitPodatnikCheck', type: FieldTypes.CBX, label: T.twojEpitPodatnikCheck, when: canImport },
        {
          name: 'twojEpitMalzonekCheck',
          type: FieldTypes.CBX,
          label: T.twojEpitMalzonekCheck,
          when: (page) => page.joint && canImport(page),
        },
        {
          notice: () => Config.TWOJEPIT_MESSAGE,
          style: 'info',
          when: () => !Config.TWOJEPIT_AVAILABLE && Config.TWOJEPIT_MESSAGE,
        },
      ],
    },
  ],
  open(page) {
    rememberManner(page);
    suggestImport(page, 'podatnik');
  },
  change: (page, name) => {
    if (name === 'sposobOpodatowania') changeManner(page);
    if (name === 'twojEpitPodatnikCheck') chooseImport(page, 'podatnik');
    if (name === 'twojEpitMalzonekCheck') chooseImport(page, 'malzonek');
  },
  save: ({ data, rok }) => {
    if (rok >= '2022' && rok < Config.AKTUALNY_ROK && !data._pokazanyAktualnyRokAlert && !data.isCorrection()) {
      tellOfEarlierYear(data);
    }
  },
};

export class KreatorSposobOpodatkowania extends BaseKreatorPage {
  override readonly content = mannerOfTaxation;
}

const isLate = ({ rok }: Page) => KreatorUtil.czyKoniecWypelniania(rok);

/** Who wants to settle the year that has just ended learns here, too, that this version does not know it yet. */
function lateness(year: string): string {
  const consequence = isLapsed(year)
    ? lapseText(year)
    : 'Zaległe zeznanie możesz złożyć także teraz. Od podatku do zapłaty należą się odsetki za zwłokę.';
  const late = `Termin składania zeznań za ${year} rok już minął. ${consequence}`;
  const isNewest = year === Config.AKTUALNY_ROK && !Config.isUpToDate();
  return isNewest ? `${late} Późniejszych lat ta wersja programu nie rozlicza.` : late;
}

/** Some declarations know no joint settlement. */
function isForOnePerson({ dane }: Page): boolean {
  const isGain = (dane.czyPIT38Podatnik() || dane.czyPIT39Podatnik()) && decidingIncomes(dane, 'podatnik').length > 0;
  return dane.czyPIT36L() || dane.czyPIT28() || isGain;
}

/** A manner that was chosen before stays chosen, also where it cannot be chosen any more. */
function listManners(page: Page): object[] {
  const disabled = isForOnePerson(page);
  return manners.map(({ forWhom, id, label }) => ({
    id,
    label,
    // Whoever can't choose another one needs no advice.
    description: disabled && id === ALONE ? '' : toldFor(forWhom, page.rok),
    disabled: disabled && id !== ALONE,
  }));
}

function findArticle({ dane, joint, rok }: Page) {
  const read = `Czytaj na ${deployment.sites.zelvoName}: `;
  if (joint) {
    return {
      label: 'Wspólne rozliczenie małżonków',
      url: T.linkWspolneRozliczenieMalzonkow,
      title: `${read}wspólne rozliczenie małżonków`,
    };
  }
  if (dane.sposobOpodatowania !== SINGLE_PARENT || rok < '2022') return null;
  const label = 'Rozliczenie ulgi dla samotnie wychowujących dzieci';
  return { label, url: T.linkSamotnieWychowanieDzieci, title: read + label };
}

/** Nothing of it is changed by a choice that is taken back. */
function rememberManner({ data, replaced }: Page): void {
  const { dzieckoZMalzonkiemLimit, dzieckoZMalzonkiemLimitAuto, sposobOpodatowania } = data;
  // In this order: the manner decides on the limit.
  replaced.set('manner', { sposobOpodatowania, dzieckoZMalzonkiemLimit, dzieckoZMalzonkiemLimitAuto });
}

/** What was entered for the spouse goes only with the person's consent. */
async function changeManner(page: Page): Promise<void> {
  const { data } = page;
  const chosen = data.sposobOpodatowania;
  const before = page.replaced.get('manner') as Partial<DaneKreatora>;
  const wasJoint = JOINT.includes(before.sposobOpodatowania!);
  if (wasJoint && !page.joint && hasSpouse(data)) {
    Object.assign(data, before);
    if (!(await Dialogs.confirmLoss(LOSS_OF_SPOUSE))) return;
    data.sposobOpodatowania = chosen;
  }
  rememberManner(page);
  if (!page.joint) {
    data.zerujMalzonka();
    Object.assign(data, { twojEpitMalzonekCheck: false, _twojEpitMalzonekCheckChanged: false });
  } else if (!wasJoint) {
    data.dodajMalzonka();
    suggestImport(page, 'malzonek');
  }
  page.refresh();
}

/** Surname and address are the taxpayer's until somebody changes them. */
function hasSpouse({ malzonekDane: { NIP, PESEL, pierwszeImie }, przychodyMalzonek }: DaneKreatora): boolean {
  return Boolean(NIP || PESEL || pierwszeImie || przychodyMalzonek.length);
}

function isCorrection({ data }: Page): boolean {
  return data.isCorrection();
}

function needsReason({ data }: Page): boolean {
  return data.rodzajKorekty === AFTER_INQUIRY;
}

// The prepared return

const IMPORTS = {
  podatnik: { wanted: 'twojEpitPodatnikCheck', chosen: '_twojEpitPodatnikCheckChanged' },
  malzonek: { wanted: 'twojEpitMalzonekCheck', chosen: '_twojEpitMalzonekCheckChanged' },
} as const;

function canImport({ dane }: Page): boolean {
  return Config.TWOJEPIT_AVAILABLE && !dane.twojEpitResult;
}

/** Who started the wizard for the prepared return wants it, unless he says otherwise. */
function suggestImport({ data, kreator }: Page, person: Osoba): void {
  const { chosen, wanted } = IMPORTS[person];
  if (kreator.twojEpit && !data[chosen] && !data.posiadaPrzychody()) data[wanted] = true;
}

/** An import would replace the incomes that are there. */
function chooseImport({ asked, data }: Page, person: Osoba): void {
  const { chosen, wanted } = IMPORTS[person];
  if (!data.posiadaPrzychody()) {
    data[chosen] = true;
    return;
  }
  data[wanted] = false;
  if (asked.has(wanted)) return;
  asked.add(wanted);
  Dialogs.alert(
    'Nie możesz skorzystać z Twój e-PIT, ponieważ wprowadziłeś już dane do deklaracji PIT. Aby wczytać Twój e-PIT, utwórz nową deklarację.',
  );
}

function tellOfEarlierYear(data: DaneKreatora): void {
  const year = Config.AKTUALNY_ROK;
  const which = Config.isUpToDate() ? 'aktualny' : 'późniejszy';
  Dialogs.alert(
    `Wypełniasz zeznanie za rok podatkowy <strong>${data.Rok}</strong>. Jeśli chcesz wypełnić deklarację za ${which} rok podatkowy <strong>${year}</strong>, zamknij tę deklarację, zmień rok podatkowy na <strong>${year}</strong> i otwórz kreator PIT.`,
    { title: T.attention, html: true, style: MessageStyle.STYLE_WARNING },
  ).then(() => {
    data._pokazanyAktualnyRokAlert = true;
  });
}
