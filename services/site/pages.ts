import { Hono } from 'hono';
import { html } from 'hono/html';
import { isIn, TAX_YEARS, type TaxYear } from '#settings/taxYears';
import type { ServiceOptions } from '../options';
import type { AnyArticle, LawArticle, Topic } from './articles/Article';
import { articles } from './articles/program';
import { noticePage } from './noticePage';

const byName = new Map(articles.flatMap((article) => article.names.map((name) => [name, article])));

/** Keeps an amount on one line, and a short word with what it belongs to. */
const unbroken = (text: string) => text.replace(/(\d) (?=\d{3}|zł)|(?<=^|[\s(„])([aiouwz]) /gi, '$1$2\u00a0');

/** Mail addresses, telephone numbers and public pages that texts name. */
const CONTACT = /([\w.-]+@[\w.-]*\w|\+\d[\d\s]*\d|[\w.]+\.(?:gov\.pl|europa\.eu)[\w/]*)/;

function addressOf(contact: string): string {
  if (contact.includes('@')) return `mailto:${contact}`;
  return contact.startsWith('+') ? `tel:${contact.replace(/\s/g, '')}` : `https://${contact}`;
}

/** What texts name can be written to, called and opened: of the parts, every other one is a contact. */
const linked = (text: string) =>
  text.split(CONTACT).map((part, index) => (index % 2 ? html`<a href="${addressOf(part)}">${part}</a>` : part));

const textOf = (paragraphs: readonly (string | false)[]) =>
  paragraphs.filter((text) => text !== false).map((text) => html`<p>${linked(unbroken(text))}</p>`);

const isOnLaw = (article: AnyArticle): article is LawArticle => typeof article.paragraphs === 'function';

/** The tax year that the visitor settles, and all others that have something else to say. */
function yearsOf(article: LawArticle, year: TaxYear) {
  const others = TAX_YEARS.filter((other) => other !== year && isIn(article, other));
  return html`<p class="year"><strong>Rozliczenie za ${year} rok.</strong> Inny rok: ${others.map((other) => html`<a href="?rok=${other}">${other}</a> `)}</p>`;
}

function lawOn(article: LawArticle, year: TaxYear) {
  const text = isIn(article, year) ? article.paragraphs(year) : [`W zeznaniu za ${year} rok tego nie ma.`];
  return html`${yearsOf(article, year)} ${textOf(text)}`;
}

const contentsOf = ({ articles, heading }: Topic, year: TaxYear) =>
  html`${heading && html`<h2>${heading}</h2>`}
    <ul>${articles.map(({ names, title }) => html`<li><a href="/pomoc/${names[0]}?rok=${year}">${title}</a></li>`)}</ul>`;

function contentOf(article: AnyArticle, year: TaxYear, site: string) {
  const more = 'more' in article ? article.more : undefined;
  return html`${isOnLaw(article) ? lawOn(article, year) : textOf(article.paragraphs)}
    ${more?.map((topic) => contentsOf(topic, year))}
    <footer><a href="/pomoc/help?rok=${year}">Wszystkie tematy</a><a href="${site}">Program Zelvo</a></footer>`;
}

/**
 * The pages of the product's site that the application links to, found by the last part of their address, or by a folder that it
 * lies in. The query names the tax year of who reads them; without it they tell the law of the newest one.
 */
export const pages = ({ site = '/' }: Pick<ServiceOptions, 'site'>) =>
  new Hono().get('/*', async (c, next) => {
    const parts = c.req.path.split('/').filter(Boolean);
    const article = byName.get(parts.at(-1) ?? '') ?? parts.map((part) => byName.get(`${part}/`)).find(Boolean);
    const year = TAX_YEARS.find((known) => known === c.req.query('rok')) ?? TAX_YEARS.at(-1)!;
    return article ? c.html(noticePage(article.title, contentOf(article, year, site))) : next();
  });
