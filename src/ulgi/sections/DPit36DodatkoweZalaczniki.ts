import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Config } from '#settings/Config';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';

const MOST = 2;
const SSE_R = '/druk/sse-r-5-rozliczenie-podatku-dochodowego-od-dochodow-osiaganych-z-tytulu-prowadzonej-dzialalnosc';
const ADDED = '<strong>Dodano dodatkowy załącznik:</strong>';

/** Attachments that reach the tax office on another way. */
export const furtherAttachments: PageContent<DaneKreatora> = {
  rows: [
    { name: 'liczbaSSER', label: 'Liczba SSE-R', props: { integer: true }, when: ({ dane }) => dane.czyPIT36() },
    { name: 'liczbaCertyfRezyd', label: 'Liczba certyfikatów rezydencji', props: { integer: true } },
  ],
  check: ({ dane }) => (Math.max(dane.liczbaSSER, dane.liczbaCertyfRezyd) > MOST ? [T.liczbaZalacznikow2] : []),
  save({ dane }) {
    if (!dane.czyPIT36()) dane.liczbaSSER = 0;
    const notes = [
      dane.liczbaCertyfRezyd &&
        `<p>${ADDED} certyfikat rezydencji podatkowej. Dokument można dostarczyć elektronicznie do urzędu - proszę skontaktować się ze swoim urzędem w celu ustalenia w jaki sposób złożyć certyfikat.</p>`,
      dane.liczbaSSER &&
        `<p>${ADDED} <a href="${Config.PUBLIC_URL}${SSE_R}" target="_blank" rel="noopener">SSE-R</a>. Należy go wypełnić np. klikając na link w nazwie formularza, wydrukować i wysłać pocztą lub dostarczyć osobiście do swojego Urzędu Skarbowego.</p>`,
    ].filter(Boolean);
    if (notes.length) Dialogs.alert(notes.join('<br/>'));
  },
};

export class DPit36DodatkoweZalaczniki extends BaseKreatorPage {
  override readonly content = furtherAttachments;
}
