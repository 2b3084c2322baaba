import {html, raw} from 'hono/html';

const style = `
  :root {color-scheme: light; font: 16px/1.5 system-ui, sans-serif; color: #2b211a; background: #fff}
  body {max-width: 480px; margin: 0 auto; padding: 0 20px 40px}
  header {display: flex; align-items: center; gap: 8px; margin: 0 -20px 20px; padding: 14px 20px; background: #fff1e3; font-size: 20px; font-weight: 700}
  header a {display: flex; align-items: center; gap: 8px; color: #b45200; text-decoration: none}
  h1 {font-size: 24px; line-height: 1.25}
  h2 {font-size: 17px; margin: 28px 0 8px}
  a {color: #b45200}
  img {max-width: 100%; border-radius: 14px}
  label {display: block; margin: 10px 0; font-size: 14px; color: #6b5b50}
  input:not([type=radio]) {display: block; box-sizing: border-box; width: 100%; padding: 11px 12px; border: 1px solid #d9cdc3; border-radius: 10px; font: inherit; color: #2b211a}
  button, .button {display: block; box-sizing: border-box; width: 100%; margin-top: 24px; padding: 14px; border: 0; border-radius: 28px; background: #ec6c00; color: #fff; font: inherit; font-weight: 700; text-align: center; text-decoration: none; cursor: pointer}
  table {width: 100%; border-collapse: collapse}
  td {padding: 8px 0; border-bottom: 1px solid #f2e9e1; vertical-align: middle}
  td:last-child {text-align: right; white-space: nowrap}
  td img {width: 56px; display: block; border-radius: 8px}
  .total td {font-weight: 700; font-size: 18px; border: 0}
  .problem {padding: 10px 14px; border-radius: 10px; background: #fde8e4; color: #962616}
  .tiles {display: grid; grid-template-columns: 1fr 1fr; gap: 14px; padding: 0; list-style: none}
`;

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

export const rupees = (amount: number) =>
  `₹${amount.toLocaleString('en-IN', {minimumFractionDigits: Number.isInteger(amount) ? 0 : 2, maximumFractionDigits: 2})}`;
