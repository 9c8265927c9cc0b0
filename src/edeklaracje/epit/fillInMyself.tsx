import type { ContentContext } from '#kreator/content/ContentContext';
import type { Remark } from '#kreator/content/PageContent';
import { Dialogs } from '#ui/Dialogs';

type Page = Pick<ContentContext<object>, 'kreator'>;

/** The way out of the import: the same return, without it. */
export function FillInMyself({ page: { kreator } }: { page: Page }) {
  return (
    <button type="button" className="link" onClick={() => kreator.cancelTwojEpit()}>
      Uzupełnię dane samodzielnie
    </button>
  );
}

const ADVICE =
  '<br/>Jeśli nie znasz tych kwot lub na Twojej deklaracji PIT za ubiegły rok były w tych polach zera, rozlicz PIT samodzielnie. Po rozliczeniu i wysyłce <nobr>e-Deklaracji</nobr> będziesz miał możliwość rejestracji w usłudze Dysk Zelvo.<br/>Dzięki zarejestrowaniu się w usłudze Dysk Zelvo będziesz mógł wygodnie autoryzować się w usłudze Twój e-PIT w kolejnych latach. ';

/** The state wants amounts: without them no way leads on but that to a return of one's own. */
export function missAmounts({ kreator }: Page, ...labels: string[]): Remark<object>[] {
  if (!labels.length) return [];
  const fields = labels.map((label) => `"${label}"`).join(' oraz ');
  const question = `W polu ${fields} powinna zostać wpisana kwota, aby Program Zelvo mógł wczytać <nobr>Twój e-PIT</nobr>. Sprawdź w opisie pomocy, z którego pola powinna zostać odczytana i przepisana kwota. <br/><b>Ze względów bezpieczeństwa, Ministerstwo Finansów wymaga, aby  wpisywane kwoty były różne od 0 (zera). </b>${ADVICE}`;
  const options = { title: 'Błąd weryfikacji ', ok: 'wpisz brakującą kwotę', no: 'Samodzielnie rozliczę PIT' };
  const ask = async () => {
    if ((await Dialogs.confirm(question, options)) === false) kreator.cancelTwojEpit();
    return false;
  };
  return [{ id: 'amounts', question, ask }];
}
