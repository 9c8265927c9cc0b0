import { html } from 'hono/html';

/** A plain page for people who follow a link to a site that this machine does not have. */
export const noticePage = (title: string, content: unknown) => html`<!doctype html>
<html lang="pl">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width, initial-scale=1">
    <title>${title}</title>
    <link rel="stylesheet" href="/notice.css">
  </head>
  <body>
    <main>
      <h1>${title}</h1>
      ${content}
    </main>
  </body>
</html>`;
