import { Hono } from 'hono';
import { html } from 'hono/html';
import type { Article } from './articles/Article';
import { articles } from './articles/program';
import { noticePage } from './noticePage';

const byName = new Map(articles.flatMap((article) => article.names.map((name) => [name, article])));

/** Keeps an amount on one line. */
const unbroken = (text: string) => text.replace(/(\d) (?=\d{3}|zł)/g, '$1\u00a0');

function contentOf({ paragraphs, more }: Article) {
  return html`${paragraphs.map((text) => html`<p>${unbroken(text)}</p>`)}
    ${more && html`<ul>${more.map(({ names, title }) => html`<li><a href="/pomoc/${names[0]}">${title}</a></li>`)}</ul>`}
    <footer><a href="/pomoc/help">Wszystkie tematy</a><a href="/">Program Zelvo</a></footer>`;
}

/** The pages of the product's site that the application links to, found by the last part of their address. */
export const pages = () =>
  new Hono().get('/*', async (c, next) => {
    const article = byName.get(c.req.path.split('/').filter(Boolean).pop() ?? '');
    return article ? c.html(noticePage(article.title, contentOf(article))) : next();
  });
