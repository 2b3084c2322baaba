/*
 * Wraps a page's title and body in the shop's common HTML shell, and formats prices for the pages.
 * A route passes its content to the layout function, which inlines the style sheet and puts a
 * header linking home above that content. The frame script sits in the head without defer or
 * async, so it has run before any script in the body; page scripts that use the app bridge rely on
 * this order. Interpolated plain text, such as a title, is escaped by the html tag, while markup
 * built with html is passed through.
 */
import {html, raw} from 'hono/html';

/**
 * Inserted with raw, because html would turn the ">" of ".middle > img" into an entity, which
 * browsers do not decode inside a style element. Nothing from a request may be mixed into this
 * string.
 */
const style = `
  :root {color-scheme: light; accent-color: #ec6c00; font: 16px/1.5 system-ui, sans-serif; color: #2b211a; background: #fff8f1}
  body {box-sizing: border-box; max-width: 480px; min-height: 100vh; margin: 0 auto; padding: 0 20px 40px; background: #fff; overflow-wrap: anywhere}
  header {display: flex; align-items: center; gap: 8px; margin: 0 -20px 20px; padding: 14px 20px; background: #fff1e3; font-size: 20px; font-weight: 700}
  header a {display: flex; align-items: center; gap: 8px; color: #b45200; text-decoration: none}
  h1 {font-size: 24px; line-height: 1.25}
  h2 {font-size: 17px; margin: 28px 0 8px}
  a {color: #b45200}
  img {max-width: 100%; border-radius: 14px}
  code {font-size: 14px; color: #b45200}
  small {display: block; font-size: 13px; color: #6b5b50}
  label {font-size: 14px; color: #6b5b50}
  input:not([type=radio]) {display: block; box-sizing: border-box; width: 100%; margin-top: 4px; padding: 11px 12px; border: 1px solid #d9cdc3; border-radius: 10px; font: inherit; font-size: 16px; color: #2b211a}
  input:focus-visible {outline: 2px solid #ec6c00; border-color: transparent}
  .fields {display: grid; grid-template-columns: 1fr 1fr; gap: 12px}
  .wide {grid-column: span 2}
  .choice {display: flex; align-items: center; gap: 8px; padding: 12px 10px; border: 1px solid #d9cdc3; border-radius: 12px; font-size: 16px; color: #2b211a}
  .choice:has(:checked) {border-color: #ec6c00; background: #fff8f1}
  .choice input {width: 18px; height: 18px; margin: 0}
  button, .button {display: block; box-sizing: border-box; width: 100%; margin-top: 24px; padding: 14px; border: 0; border-radius: 28px; background: #ec6c00; color: #fff; font: inherit; font-weight: 700; text-align: center; text-decoration: none; cursor: pointer}
  table {width: 100%; border-collapse: collapse}
  td {padding: 8px 0; border-bottom: 1px solid #f2e9e1; vertical-align: middle}
  td:last-child {text-align: right; white-space: nowrap}
  td:first-child:has(img) {width: 56px; padding-right: 12px}
  td img {width: 56px; display: block; border-radius: 8px}
  .total td {font-weight: 700; font-size: 18px; border: 0}
  .middle {text-align: center}
  .middle > img {width: 132px; margin-top: 12px}
  .problem {padding: 10px 14px; border-radius: 10px; background: #fde8e4; color: #962616}
  .tiles {display: grid; grid-template-columns: 1fr 1fr; gap: 14px; padding: 0; list-style: none}
  .tiles a {color: inherit; text-decoration: none}
  .tiles img {display: block; margin-bottom: 4px}
`;

/**
 * What the html tag returns may be a string or a promise of one. Nested content may therefore be
 * either, and the outer html resolves it.
 */
type Html = ReturnType<typeof html>;

/** Every page of the shop's own web site; `frame.js` lets it talk to the app that shows it in a frame. */
export const layout = (title: string, content: Html) => html`<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>${title} – Velmora</title>
    <link rel="icon" href="/cdn/shop/files/paw.svg" />
    <script src="/web/frame.js"></script>
    <style>${raw(style)}</style>
  </head>
  <body>
    <header><a href="/"><img src="/cdn/shop/files/paw_24x.svg" alt="" /> Velmora</a></header>
    ${content}
  </body>
</html>`;

/**
 * Groups digits the Indian way and shows paise just for broken amounts: 150000 gives ₹1,50,000,
 * 99.5 gives ₹99.50 and 100 gives ₹100.
 */
export const rupees = (amount: number) =>
  `₹${amount.toLocaleString('en-IN', {minimumFractionDigits: Number.isInteger(amount) ? 0 : 2, maximumFractionDigits: 2})}`;
