/*
 * Joins the groups of samples into one list of pages. Each group gives a heading and its rows to
 * the page 'samples', which comes first, and its own pages follow in the order of the groups.
 */
import {accountSamples} from './account';
import {buyingSamples} from './buying';
import {cartSamples} from './cart';
import {checkoutSamples} from './checkout';
import {classicOrderSamples} from './classic-orders';
import {homeSamples} from './home';
import {kitSamples} from './kit';
import {librarySamples} from './library';
import {listSamples} from './lists';
import {orderSamples} from './orders';
import {builtInPageSamples} from './pages';
import {pluginSamples} from './plugins';
import {rendererSamples} from './renderer';
import {block, heading, page, type SamplePage, type Samples} from './sample';
import {signInSamples} from './sign-in';
import {templateSamples} from './templates';

/** Pages that nothing else opens, and blocks that have no place in this shop. */
const groups: Samples[] = [
  homeSamples,
  buyingSamples,
  librarySamples,
  rendererSamples,
  cartSamples,
  builtInPageSamples,
  accountSamples,
  signInSamples,
  listSamples,
  checkoutSamples,
  kitSamples,
  templateSamples,
  pluginSamples,
  orderSamples,
  classicOrderSamples,
];

/**
 * A group yields one block more than it has rows: the eight rows of signing in make nine blocks.
 * Ids come from places, so a row added early changes the ids of the blocks after it.
 */
const rowsOf = ({title, rows}: Samples) => [
  heading(title),
  ...rows.map((row) => block('corvana/actionbar', {title: row.title, corvanaAction: row.action})),
];

/**
 * Groups may leave out `pages`, hence the empty default.
 */
export const samplePages: SamplePage[] = [
  page('samples', 'Samples', groups.flatMap(rowsOf)),
  ...groups.flatMap(({pages = []}) => pages),
];
