import type {Context} from 'hono';
import {html} from 'hono/html';
import {layout} from './layout';

/** In place of an outside service's page: it shows how the app has asked for it. */
export const standInPage = (title: string) => (context: Context) =>
  context.html(
    layout(
      title,
      html`<h1>${title}</h1>
        <p>This page belongs to an outside service. The app has opened it as <code>${context.req.path}</code>.</p>
        <table>
          ${Object.entries(context.req.query()).map(([key, value]) => html`<tr><td>${key}</td><td>${value}</td></tr>`)}
        </table>`,
    ),
  );
