import type {Page, Request, Route} from 'playwright-core';
import {operationOf} from '../local-shop/control/requests';

/** Milliseconds. */
const STEP = 100;

function nameOf(request: Request): string {
  const {pathname} = new URL(request.url());
  return (pathname.endsWith('/graphql.json') && operationOf(request.postDataJSON())) || pathname;
}

/** From 600 to 1200 ms: the same for the same request in each run. Other seeds bring the answers in another order. */
function delayOf(name: string, seed: string): number {
  let sum = 0;
  for (const letter of seed + name) sum = (sum * 31 + letter.charCodeAt(0)) % 9973;
  return 600 + (sum % 601);
}

/** The page's own timers stand still, but the browser goes on drawing. */
const nextFrame = () =>
  new Promise<void>((drawn) => {
    const drawing = new ResizeObserver(() => {
      drawing.disconnect();
      drawn();
    });
    drawing.observe(document.documentElement);
  });

/**
 * From now on the shop's answers come late, by a clock that only `step` moves on, and only after the page has dealt with all
 * that has come. So the busiest machine sees what an idle one sees.
 */
export async function slowDown(page: Page, shopAddress: string, seed = '') {
  let now = 0;
  const late = new Map<Request, {due: number; route: Route}>();
  const underWay = new Set<Request>();
  // A video may load for as long as it is shown.
  page.on('request', (request) => request.resourceType() !== 'media' && underWay.add(request));
  const forget = (request: Request) => {
    late.delete(request);
    underWay.delete(request);
  };
  page.on('requestfinished', forget);
  page.on('requestfailed', forget);

  await page.route(`${shopAddress}/**`, (route, request) => {
    underWay.delete(request);
    late.set(request, {due: now + delayOf(nameOf(request), seed), route});
  });
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 1000);

  return {
    isWaiting: () => late.size > 0,
    /** 100 ms pass. Gives the names of the requests that are answered at their end. */
    async step(): Promise<string[]> {
      await page.clock.runFor(STEP);
      now += STEP;
      const answered = [...late].filter(([, {due}]) => due <= now);
      for (const [request, {route}] of answered) {
        late.delete(request);
        underWay.add(request);
        await route.continue();
      }
      for (let calm = 0; calm < 2; calm = underWay.size ? 0 : calm + 1) await page.evaluate(nextFrame);
      return answered.map(([request]) => nameOf(request));
    },
  };
}
