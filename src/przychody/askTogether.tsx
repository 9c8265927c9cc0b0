import type { ReactNode } from 'react';
import type { Remark } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';

/** Puts doubts into one question: the person goes back to the amounts, or on. */
export function askTogether(doubts: readonly string[]): Remark<DanePrzychody>[] {
  if (!doubts.length) return [];
  const question = (
    <>
      {doubts.map((doubt) => (
        <div key={doubt}>
          - {doubt}
          <div className="br" />
        </div>
      ))}
      <b>Powyższe uwagi nie muszą oznaczać błędnie wypełnionego formularza. Sprawdź formularz jeszcze raz lub przejdź dalej.</b>
    </>
  );
  return [{ id: 'doubts', question, ask }];
}

async function ask(question: ReactNode): Promise<boolean> {
  const back = await Dialogs.confirm(question, {
    title: T.information,
    ok: 'Modyfikuj dane',
    no: 'Idę dalej',
    cancelable: false,
  });
  return back === false;
}
