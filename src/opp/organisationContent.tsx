/*
 * Builds the wizard content in which a taxpayer keeps, changes or refuses the organisation that
 * gets a share of the tax. `organisationContent` returns rows whose `when` functions read the
 * return, and the rows share one OppChoice through a closure. `open` makes that object, so it has
 * to run before a row that reads it is drawn. The member `przekaz_opp` decides which rows appear,
 * and `commit` reacts when it is set on a late return: a dialog then lets the value stand or takes
 * it back.
 */
import { FieldHeader } from '#fields/FieldHeader';
import { FieldTypes } from '#fields/FieldTypes';
import { LabelField } from '#fields/LabelField';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { KreatorUtil } from '#pit/KreatorUtil';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { SettingsModel } from '#settings/SettingsModel';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialogs } from '#ui/Dialogs';
import { HelpIcon } from '#ui/HelpIcon';
import { DataFormatter } from '#util/DataFormatter';
import { format } from '#util/format';
import { KreatorOPPItem } from './KreatorOPPItem';
import { OppChoice } from './OppChoice';

type Page = ContentContext<DaneKreatora>;

const gives = ({ dane }: Page) => dane.przekaz_opp;
const isLate = ({ dane }: Page) => KreatorUtil.isLateForOrganisation(dane);
/** Without tax there is nothing to give. */
const hasShare = ({ dane }: Page) => !dane.przekaz_opp || dane.suma_opp() > 0 || dane.pitwz;

/** Who gets a share of the tax, and for what. The page keeps its choice as long as it is open. */
export function organisationContent(): PageContent<DaneKreatora> {
  // Unset until `open` runs; a second `open` puts a new OppChoice in its place.
  let choice: OppChoice;

  /** The taxpayer may change the organisation: always where it is neither the edition's own nor last year's. */
  const isChangeable = ({ dane }: Page) => {
    const krs = choice.selectedOPP?.id;
    // True for a number that is neither the configured one nor `opp_twojEpit`. With '0000123456'
    // configured, selecting that number gives false. Without a selection `krs` is undefined and
    // `OppChoice.isFree` alone decides.
    const isOwn = krs && krs !== Config.OPP_CONFIG?.id && krs !== dane.opp_twojEpit;
    return Boolean(isOwn || OppChoice.isFree);
  };

  return {
    open: (page) => {
      choice = new OppChoice(page);
    },
    rows: [
      { draw: Header },
      {
        when: hasShare,
        block: [
          {
            when: gives,
            block: [
              {
                // The empty box stands only while nothing is selected and the choice is still
                // awaited. Once the waiting ends without a selection, KreatorOPPItem is drawn with
                // an empty `opp`.
                draw: ({ page: { dane } }) =>
                  choice.selectedOPP || !choice.isAwaited ? (
                    <KreatorOPPItem opp={choice.selectedOPP} dane={dane} logo={choice.showsLogo} />
                  ) : (
                    <div className="kreatorOPPItem-standalone awaited" />
                  ),
              },
              {
                notice: 'Tego numeru KRS nie ma na liście organizacji w programie. Sprawdź, czy jest poprawny.',
                style: 'warning',
                when: ({ dane }) => dane.inne_opp,
              },
              {
                name: 'opp_cel_szczegolowy',
                type: FieldTypes.TEXT,
                label: 'Cel szczegółowy',
                // A function, because `choice` is still unset while this array is built; reading
                // `choice.goals` right here would throw.
                props: () => ({ dataProvider: choice.goals }),
              },
              {
                when: ({ dane }) => dane.opp_cel_staly && !SettingsModel.getProperty(SettingsModel.PUSTY_CEL_STALY),
                block: [
                  {
                    name: '',
                    field: LabelField,
                    // Cuts the last semicolon and what follows it: 'a;b;c' becomes 'a;b'. A text
                    // without a semicolon stays whole.
                    label: ({ dane }) => dane.opp_cel_staly.replace(/;[^;]*$/, ''),
                    help: ({ rok }) => format(T.celStalyOPP, Stale.procentOPPTekst(rok)),
                    props: { className: 'celStaly' },
                  },
                  { draw: CampaignLink, when: ({ dane }) => dane.opp_cel_staly.includes('Ovira') },
                ],
              },
              { name: 'opp_zgoda', type: FieldTypes.CBX, label: 'Wyrażam zgodę na przekazanie danych osobowych do OPP' },
            ],
          },
          {
            notice: T.oppPoTerminie,
            style: 'info',
            when: (page) => isLate(page) && !ZelvoUtils.isSymulator(page.rok),
          },
          {
            name: 'przekaz_opp',
            type: FieldTypes.CBX,
            // Worded as a refusal, whereas a true `przekaz_opp` means giving; hence `revert` in
            // the props.
            label: ({ rok }) => `Nie chcę przekazywać ${Stale.procentOPPTekst(rok)} podatku na żadne OPP`,
            props: { revert: true },
            // Who has said no must be able to change his mind.
            when: (page) => !gives(page) || isChangeable(page) || isLate(page),
          },
          {
            when: gives,
            draw: ({ page }) => (
              <Changes choice={choice} isChangeable={isChangeable(page)} share={Stale.procentOPPTekst(page.rok)} />
            ),
          },
        ],
      },
      {
        // Years are compared as text, which orders four-digit years correctly: '2021' gets the
        // short text, '2022' the one with the addition.
        notice: ({ dane, rok }) =>
          format(
            rok < '2022' ? T.noOPPInfo : `${T.noOPPInfo} ${T.noOPPInfoPolskiLad}`,
            DataFormatter.dotToComa(Stale.procentOPP(rok)),
            DataFormatter.formatInteger(dane.suma_podatek()),
          ),
        style: 'info',
        // Holds when the taxpayer gives, `suma_opp()` is not above 0 and `pitwz` is not set. After
        // a refusal `hasShare` stays true, so the checkbox that takes the refusal back does not
        // vanish.
        when: (page) => !hasShare(page),
      },
    ],
    commit: (page, name, value) => {
      // Not awaited: `commit` returns while the question is open, and askWhetherToGive resets the
      // member itself after a no.
      if (name === 'przekaz_opp' && value && isLate(page)) askWhetherToGive(page);
    },
  };
}

function Header({ page }: { page: Page }) {
  const share = Stale.procentOPPTekst(page.rok);
  return (
    <div className="content-heading">
      <FieldHeader label={`Przekazanie ${share} podatku na rzecz OPP`} />
      <HelpIcon
        external
        url={T.linkWiecejO1Procent}
        label={`Więcej o przekazaniu ${share} podatku`}
        title={`Czytaj na ${deployment.sites.zelvoName}: przekazanie ${share} podatku`}
      />
    </div>
  );
}

function CampaignLink() {
  return (
    <div className="campaign">
      <HelpIcon
        external
        url={deployment.organisations.campaign}
        label="Dowiedz się więcej o akcji Ovira"
        shortLabel="Dowiedz się więcej"
      />
    </div>
  );
}

/** The ways to another organisation. */
function Changes({ choice, isChangeable, share }: { choice: OppChoice; isChangeable: boolean; share: string }) {
  const commune = Config.GOV_CONFIG?.gv_name;
  const another = OppChoice.takesNumbers ? 'Wpisz inny numer KRS' : 'Zmień OPP';
  return (
    <div className="buttonsVGroup">
      {isChangeable && (
        <Button modifier="quiet" onClick={choice.zmienOPP}>
          {commune ? `Wybierz i przekaż ${share} innej lokalnej organizacji w: ${commune}` : another}
        </Button>
      )}
      {choice.prepared && (
        <Button modifier="quiet" onClick={choice.zmienTwojEpit}>
          {choice.isPrepared ? 'Nie zmieniaj na OPP z zeszłego roku' : 'Zmień na OPP z zeszłego roku'}
        </Button>
      )}
    </div>
  );
}

/** From a late return the tax office passes nothing on. */
async function askWhetherToGive(page: Page): Promise<void> {
  const { dane, kreator } = page;
  if (await Dialogs.confirm(T.oppJuzMaj, { title: T.information })) {
    // After a yes the member stays as it is; the redraw is handed to the calculation as its
    // callback.
    kreator.obliczAutomatycznie(() => page.refresh());
    return;
  }
  // A no takes the consent back. The member changes before the notice and the redraw, so that both
  // find the new value.
  dane.przekaz_opp = false;
  dane.notifyChange('przekaz_opp');
  page.refresh();
}
