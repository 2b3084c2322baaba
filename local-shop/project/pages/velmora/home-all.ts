/*
 * Composes the page behind the "All" tab of the home page, which refers to it by the id home-all.
 * Blocks with many settings are constants, and the list at the end puts them in order between
 * simpler ones made with the helpers from ./parts. The collections come from `shelves`, so a tile,
 * a slider and a banner for the same collection share one action.
 */
import {MAIN_BUTTON} from '#/theme-velmora/design/button-colour';
import {block, page} from '../../samples/sample';
import {
  banner,
  file,
  gap,
  healthReport,
  labels,
  needs,
  picture,
  roomForCartBar,
  scroller,
  shelves,
  title,
  titledSlider,
} from './parts';
import {stories} from './stories';

/**
 * A JSON string, not an object, handed to both the greeting and the report. Its keys match the
 * names in braces in their texts, so "{petname}" stands for "your pet" here.
 */
const pet_details = JSON.stringify({firstname: 'there', petname: 'your pet'});

const hero = block(
  'corvana/slider',
  {auto_swipe_delay: 4, centerPagination: true, activeDotColor: '#EF6C00', __corvana_analytics: {blockLabel: 'Home slider'}},
  [banner('banner-dog-food', shelves.dogFood), banner('banner-cat-food', shelves.catFood), banner('banner-toys', shelves.toys)],
);

/**
 * The gap is inside the condition, so that it comes and goes with the greeting and leaves no empty
 * strip.
 */
const greeting = block('theme-velmora/user-conditional-block', {isLoggedin: true}, [
  gap(),
  block('theme-velmora/dynamic-text-block', {
    customTextBlock: 'Hi {firstname}, what does {petname} need today?',
    pet_details,
    backgroundColor: '#FFEDDE',
    fontColor: '#8A3D00',
    fontSize: '15',
  }),
]);

/**
 * The variant's id is the product's with 01 after it: 1028 gives "102801". The name selects the
 * picture, so "kibble" needs offer-kibble.svg.
 */
const offer = (name: string, prodId: number) =>
  block('theme-velmora/best-seller-banner-item', {
    prodId: String(prodId),
    variantId: `${prodId}01`,
    image: picture(`offer-${name}`),
    thumbnail_meta: {width: 600, height: 500},
    discount_backgroundColor: '#0F7A05',
    discount_txt_color: '#FFFFFF',
    adc_btn_backgroundColor: MAIN_BUTTON,
    adc_btn_txt_color: '#FFFFFF',
  });

/**
 * Label, action, analytics name and the products inside all come from the same shelf, so they
 * cannot drift apart.
 */
const topPicks = block(
  'theme-velmora/quick-pick',
  {
    label: 'Top picks',
    active_backgroundColor: '#FFEDDE',
    active_fontColor: '#B45200',
    inactive_borderColor: '#E8E8E8',
    inactive_fontColor: '#4A4A4A',
  },
  [shelves.treats, shelves.toys, shelves.beds].map((shelf) =>
    block('theme-velmora/quick-pick-item', {label: shelf.title, corvanaAction: shelf, ...labels('Top picks', shelf.title)}, [
      scroller(shelf),
    ]),
  ),
);

/**
 * Here too the gap belongs to the condition and goes with the strip.
 */
const welcome = block('theme-velmora/condition-order', {}, [
  block('theme-velmora/condition-order-item', {no_order: true}, [
    gap(),
    banner('strip-welcome', {action: 'COPY_TO_CLIPBOARD', text: 'WELCOME', title: 'Code WELCOME copied'}, 360),
  ]),
]);

/**
 * Sizes and margins are strings in this block, "18" and not 18; only show_button is a boolean.
 * Keep to that when changing a value.
 */
const report = block('theme-velmora/new-optimize-custom-dynamic-banner-block', {
  background_image_url: file('strip-health-report.svg'),
  corvanaAction: healthReport,
  pet_details,
  title_styles: {
    title: 'How is {petname} doing?',
    title_font_size: '18',
    title_font_color: '#256038',
    title_font_family: 'Gotham Rounded Bold',
    title_font_weight: '400',
  },
  heading_styles: {
    heading: 'A health report in <b>2 minutes</b>',
    heading_text_size: '13',
    heading_font_color: '#33503C',
    heading_font_family: 'Lato-Regular',
    heading_font_weight: '400',
    heading_margin_top: '4',
  },
  container_styles: {
    container_width: '64%',
    container_alignment: 'flex-start',
    container_height: '130',
    container_margin_left: '22',
    container_margin_top: '18',
    container_margin_top_ios: '18',
  },
  button_styles: {
    show_button: true,
    button_text: 'Get the report',
    button_alignment: 'flex-start',
    button_background_color: '#256038',
    button_border_radius: '16',
    button_font_size: '12',
    button_font_family: 'Lato-Bold',
    button_margin_top: '12',
    button_margin_left: '4',
    button_padding_left: '14',
    button_padding_right: '14',
    button_padding_top: '8',
    button_padding_bottom: '8',
  },
});

/**
 * Titles bring their own room above them, so gap() is needed just where a section has none.
 * titledSlider returns two blocks and must be spread. "Buy again" is inside the reorder block, so
 * the title belongs to it and not to the page. The room for the cart bar has to stay last.
 */
export const homeAll = page('home-all', 'All pets', [
  stories,
  hero,
  greeting,
  title('Shop by need'),
  needs([
    ['category-dog-food', shelves.dogFood],
    ['category-cat-food', shelves.catFood],
    ['category-treats', shelves.treats],
    ['category-toys', shelves.toys],
    ['category-beds', shelves.beds],
    ['category-grooming', shelves.grooming],
    ['category-pharmacy', shelves.pharmacy],
    ['category-deals', shelves.deals],
  ]),
  block('theme-velmora/reorder', {}, [title('Buy again')]),
  ...titledSlider("Today's deals", shelves.deals),
  title('Best offers'),
  block('theme-velmora/best-seller-banner', {}, [offer('kibble', 1028), offer('bed', 1076), offer('shampoo', 1081)]),
  gap(),
  topPicks,
  welcome,
  gap(),
  banner('strip-vet-care', {action: 'OPEN_INAPP_PAGE', pageId: 'consultavet', title: 'Vet care'}, 360),
  gap(),
  report,
  // On a wide screen the banner's picture is higher than the banner.
  gap(30),
  block('corvana/trust-seal'),
  roomForCartBar(),
]);
