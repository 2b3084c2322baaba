/*
 * Checks the help, component, content and tab samples, most of them again in dark and in Arabic.
 * The pages are named once at the top and shared, so the variants of a page cannot drift apart in
 * what they open.
 */
import {inDefaultTheme, page, type Stop} from '../stop';

const help = page('help');
const content = page('sample-content');
const components = page('sample-components');
const tabs = page('sample-tabs');

/**
 * 'Show less' is expected because 'Show more' was tapped, which proves that the text unfolded. On
 * the tabs page, 'Fast delivery' stands there before any tap, as the dark stop shows; seeing it
 * first makes 'Free delivery from' the result of the tap.
 */
export const libraryStops: Stop[] = inDefaultTheme([
  {
    name: 'library help',
    open: help,
    steps: [{tap: 'Returns'}, {tap: 'Show more'}, {tap: 'Can I pay on delivery?'}],
    shows: ['Thirty days to decide', 'Show less', /in cash or by UPI/],
    screens: 2,
  },
  {name: 'library help link', open: help, steps: [{tap: 'our chicken kibble'}], shows: ['Brisko Chicken Kibble']},
  {name: 'library help dark', dark: true, open: help, shows: ['Large cities']},
  {name: 'library help arabic', arabic: true, open: help, shows: ['Large cities']},
  {name: 'library components', open: components, shows: ['CHOOSE ADDRESS', 'Frequently Used Filters', 'Need help?']},
  {name: 'library components dark', dark: true, open: components, shows: ['Need help?']},
  {name: 'library components arabic', arabic: true, open: components, shows: ['Need help?']},
  {name: 'library content', open: content, shows: ['Good care, close at hand'], screens: 7},
  {name: 'library tabs', open: tabs, steps: [{see: 'Fast delivery'}, {tap: 'Delivery'}], shows: [/Free delivery from/]},
  {name: 'library tabs dark', dark: true, open: tabs, shows: ['Fast delivery'], screens: 2},
  {name: 'library tabs arabic', arabic: true, open: tabs, shows: ['Fast delivery']},
]);
