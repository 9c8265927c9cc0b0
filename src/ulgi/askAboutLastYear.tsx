import type { DaneKreatora } from '#pit/DaneKreatora';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';

/** Asks once per return whether the children that came with the prepared return are still as they were. */
export function askAboutLastYear(dane: DaneKreatora, goOn: () => void): void {
  const { Rok: rok, twojEpitResult } = dane;
  if (!dane.dzieci.length || dane.dialogLiczbaDzieci || !twojEpitResult?.daneKreatora?.dzieci?.length) return;
  dane.dialogLiczbaDzieci = true;
  const changes = [
    'Może Wasza rodzina się powiększyła :)?',
    `Twoje dziecko jest obrotne i zarobiło więcej niż ${ZelvoUtils.formatAmountNoWrap(Stale.limitDochodPITM(rok!))}?`,
    'Twoje pełnoletnie dziecko przestało się uczyć lub studiować?',
    'Zasiłek rodzinny lub renta socjalna została cofnięta? ',
  ];
  const question = (
    <>
      Z poprzedniego roku wczytaliśmy dane twoich dzieci, czy w {rok} roku nic się u Was nie zmieniło?
      <ul>
        {changes.map((change) => (
          <li key={change}>{change}</li>
        ))}
      </ul>
      Jeżeli któraś z tych sytuacji Was dotyczy - zmodyfikuj odpowiednio Twoje prawa do ulgi, by nie popełnić błędu w rozliczeniu
      PIT.
    </>
  );
  Dialogs.confirm(question, goOn, null, T.question, 'Dalej', 'Modyfikuję', false, MessageStyle.STYLE_INFO, false);
}
