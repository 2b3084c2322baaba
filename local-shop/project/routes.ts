import {Hono} from 'hono';
import {MAIN_BUTTON_IN_SETTINGS} from '#/theme-velmora/design/button-colour';
import {freeDeliveryFrom} from '../content/delivery';
import {menuIn} from './menu';
import deals from './pages/deals.json';
import deliveryNote from './pages/delivery-note.json';
import editProfile from './pages/edit-profile.json';
import {help} from './pages/help';
import {loginFriends} from './pages/login-friends';
import pinCheck from './pages/pin-check.json';
import {homeSearch} from './pages/search';
import {tabHome} from './pages/tab-home';
import {petTabPages, velmoraPages} from './pages/velmora/table';
import {samplePages} from './samples/table';
import {configuration} from './served';

export type Definition = Record<string, unknown>;

/** The files as they are, with names in braces for what is filled in as they are served. */
export const pageFiles: (Definition & {inAppPageId: string})[] = [
  ...velmoraPages,
  tabHome,
  deliveryNote,
  pinCheck,
  loginFriends,
  editProfile,
  deals,
  help,
  homeSearch,
  ...samplePages,
];

/** What the app draws at each start: it keeps these on the device. */
const templates = ['home', 'tabHome', 'dddemo', ...petTabPages.map(({inAppPageId}) => inAppPageId)];
const reusableBlocks = ['delivery-note', 'pin-check', 'edit-profile', 'customiser', 'login-friends'];

const nextMidnight = (now: Date) => new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1).toISOString();

/** What the shop's owner sets in the project's own service; tests lay other values over it. */
export function createProject(now = () => new Date()) {
  let served: Definition | null = structuredClone(configuration) as Definition;
  const pages = new Map<string, Definition>(pageFiles.map((page) => [page.inAppPageId, page]));

  const routes = new Hono();
  /** `{shop}` is the address that a request came to, `{midnight}` the day's end. */
  const at = (value: unknown, url: string) =>
    JSON.stringify(value)
      .replaceAll('{shop}', new URL(url).origin)
      .replaceAll('{midnight}', nextMidnight(now()))
      .replaceAll('{freeDeliveryFrom}', String(freeDeliveryFrom))
      .replaceAll('{mainButton}', MAIN_BUTTON_IN_SETTINGS);
  const json = {'content-type': 'application/json; charset=utf-8'};

  routes.get('/v2/app-config', ({req, body}) => body(served ? at(served, req.url) : '', 200, json));

  routes.get('/v2/in-app-pages', ({req, body}) => {
    const type = req.query('type');
    const ids = type === 'template' ? templates : type === 'reusable-blocks' ? reusableBlocks : [];
    const inAppPages = ids.flatMap((id) => pages.get(id) ?? []);
    return body(at({inAppPages}, req.url), 200, json);
  });

  routes.get('/v2/in-app-pages/:id', (context) => {
    const page = pages.get(context.req.param('id'));
    return page ? context.body(at(page, context.req.url), 200, json) : context.json({message: 'Page not found'}, 404);
  });

  routes.get('/v1/menu', ({req, json: answer}) => answer(menuIn(req.query('language') ?? 'en', new URL(req.url).origin)));

  return {
    routes,
    /** The edited configuration is served from now on; null gives an empty body. By hand, members are laid over it. */
    configuration(edit: ((current: Definition) => Definition | null | undefined) | Definition | null) {
      const current = served ?? (structuredClone(configuration) as Definition);
      if (typeof edit !== 'function') served = edit && {...current, ...edit};
      else {
        const edited = edit(current);
        served = edited === undefined ? current : edited;
      }
    },
    /** A copy of what is served under that id. */
    pageAt: (id: string) => structuredClone(pages.get(id)),
    /** Null takes the page away. */
    page(id: string, definition: Definition | null) {
      if (definition) pages.set(id, {...definition, inAppPageId: id});
      else pages.delete(id);
    },
  };
}
