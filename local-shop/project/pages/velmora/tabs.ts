/** The pages of the tabs Categories and Deals. */
import {block, page} from '../../samples/sample';
import {
  catNeeds,
  consultAVet,
  dogNeeds,
  file,
  gap,
  healthReport,
  type Need,
  needs,
  picture,
  productGrid,
  shelves,
  title,
} from './parts';

/**
 * The label also names the picture: 'Health' asks for picture('menu-health'), so a new label needs
 * a picture to match. The result is an array of a gap and the menu, which callers must spread into
 * their page.
 */
const menu = (label: string, description: string, text_color: string, entries: Need[]) => [
  gap(8),
  block(
    'theme-velmora/offer-menu',
    {label, description, text_color, image: picture(`menu-${label.toLowerCase()}`), thumbnail_meta: {width: 1080, height: 540}},
    [needs(entries, {wholeContainerStyle: {paddingVertical: 8}})],
  ),
];

/**
 * The two vet entries copy a shared action and replace only its title, so other users of
 * consultAVet and healthReport keep their own wording.
 */
export const categories = page('categories', 'Categories', [
  ...menu('Dogs', 'Food, treats, toys and a place to sleep it off', '#8A3D00', dogNeeds),
  ...menu('Cats', 'Dinner, games and soft spots in the sun', '#5C2F87', catNeeds),
  ...menu('Health', 'Pharmacy, grooming and a vet on the line', '#0D5873', [
    ['category-pharmacy', shelves.pharmacy],
    ['category-grooming', shelves.grooming],
    ['need-vet', {...consultAVet, title: 'Ask a vet'}],
    ['need-report', {...healthReport, title: 'Check-up'}],
  ]),
  gap(),
]);

/**
 * '{midnight}' is filled in on every request with the start of the next day in the server's local
 * time, as an ISO string. A page fetched at 14:00 on the 5th therefore ends its deals at 00:00 on
 * the 6th, and no date has to be kept up to date here.
 */
export const landingDeals = page('landing-deals', 'Deals', [
  block('theme-velmora/cust-timer', {
    corvanaAction: shelves.deals,
    bannerUrl: file('banner-deals.svg'),
    imageRatio: 2,
    show_timer: true,
    deal_end: '{midnight}',
    background_color: '#FFDDD2',
    timer_color: '#FFFFFF',
    time_box_color: '#FFEFEA',
    text_color: '#962616',
  }),
  gap(),
  block('theme-velmora/icici-banner'),
  gap(),
  block('theme-velmora/flash-sale', {
    corvanaAction: shelves.toys,
    bannerUrl: file('banner-toys.svg'),
    imageRatio: 2,
    background_color: '#D9E3FA',
  }),
  title('All deals'),
  productGrid(shelves.deals),
  gap(),
]);
