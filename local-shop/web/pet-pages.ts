/*
 * Serves two pages for web views: a short health questionnaire and a guessing game. Both do their
 * work in the browser, and the server merely looks up a first name for the report's heading. On
 * submit, the report counts the "no" answers, swaps the form for the result and tells the app
 * through functions on window. The calls for title and analytics are skipped where those functions
 * are missing, and the pharmacy button then follows an ordinary link. The inline scripts reach
 * elements by their ids as globals, so renaming an id means changing the script too.
 */
import {Hono} from 'hono';
import {html} from 'hono/html';
import type {ShopContext} from '../types';
import {layout} from './layout';

/**
 * "Yes" is preselected, so each question has an answer on submit. The value "no" is what the
 * report's script counts: two of them give worries = 2 and the advice to see a vet, none gives the
 * all-clear.
 */
const question = (name: string, text: string) =>
  html`<h2>${text}</h2>
    <div class="fields">
      <label class="choice"><input type="radio" name="${name}" value="yes" checked /> Yes</label>
      <label class="choice"><input type="radio" name="${name}" value="no" /> Not quite</label>
    </div>`;

/** On a phone the app brings its three functions only once the page has loaded, so they are called on taps. */
const report = (firstName: string | undefined) =>
  html`<h1>${firstName ? `${firstName}, how is your pet doing?` : 'How is your pet doing?'}</h1>
    <form id="questions">
      ${question('appetite', 'Is the bowl empty as usual?')} ${question('energy', 'Keen to play?')}
      ${question('coat', 'Is the coat shiny?')}
      <button>Show my report</button>
    </form>
    <section id="result" class="middle" hidden>
      <img src="/cdn/shop/files/need-report.svg" alt="" />
      <h2 id="verdict"></h2>
      <button id="pharmacy">Open the pharmacy</button>
    </section>
    <script>
      questions.addEventListener('submit', (event) => {
        event.preventDefault();
        const worries = [...new FormData(questions).values()].filter((answer) => answer === 'no').length;
        verdict.textContent = worries ? 'Worth a word with a vet.' : 'All is well. Keep it up!';
        [questions.hidden, result.hidden] = [true, false];
        window.setPageTitle?.('Your report');
        window.triggerAnalytics?.('health_report_completed', {worries});
      });
      pharmacy.addEventListener('click', () => {
        if (!window.triggerAction) return location.assign('/collections/pharmacy');
        window.triggerAction({action: 'OPEN_COLLECTION', collectionId: 'gid://shopify/Collection/2008', title: 'Pharmacy'});
      });
    </script>`;

/**
 * Each tap draws anew with an even chance, whichever bowl it is, and nothing is remembered between
 * taps. The script takes every button on the page for a bowl, so a button added here for something
 * else would play too.
 */
const game = html`<div class="middle">
    <h1>Which bowl hides the treat?</h1>
    <img src="/cdn/shop/files/face-max.svg" alt="" />
    <p id="outcome">Max knows, but he will not tell.</p>
  </div>
  ${['Left', 'Middle', 'Right'].map((side) => html`<button>${side} bowl</button>`)}
  <script>
    for (const bowl of document.querySelectorAll('button')) {
      bowl.addEventListener('click', () => {
        outcome.textContent = Math.random() < 0.5 ? 'Found it! The code FLAT50 takes ₹50 off.' : 'Empty. Try another one.';
      });
    }
  </script>`;

/** The health report and the game, which the theme shows in web views. */
export function petPageRoutes({world}: ShopContext) {
  return new Hono()
    .get('/pages/pet-health-report', (context) => {
      // The check for an email comes first so that a customer without one cannot match a request
      // without "mail". If nobody matches, the heading does without a name.
      const customer = world.customers.find(({email}) => email && email === context.req.query('mail'));
      return context.html(layout('Pet health report', report(customer?.firstName ?? undefined)));
    })
    .get('/pages/game', (context) => context.html(layout('Find the treat', game)));
}
