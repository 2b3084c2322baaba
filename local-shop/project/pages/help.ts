/*
 * Assembles the help page once, when the module loads, as a tree of blocks. The third argument of
 * `block` holds the blocks inside it, which is how the two tabs get their contents; everything
 * else stands in a single column, in the order of the list. Links and pictures begin with {shop},
 * a placeholder that has to be filled in before they lead anywhere. The last block brings in
 * another page by its id alone, so that id must go on matching.
 */
import {block, page} from '../samples/sample';

/**
 * The title is the question and `data` the answer. Each call makes an accordion of its own, so the
 * questions follow one another without a common parent.
 */
const question = (title: string, data: string) => block('corvana/accordion', {title, data});
/**
 * Every point is a separate block with the same icon, which lets points stand directly below the
 * table cells in a tab.
 */
const point = (text: string) => block('corvana/list', {text, iconName: 'check'});

/** What the menu's entry "Help" opens. */
export const help = page('help', 'Help', [
  block('corvana/page-head', {title: 'How can we help?', subTitle: 'Delivery, returns and payments', layoutSelector: false}),
  block('corvana/image', {
    uri: '{shop}/cdn/shop/files/banner-dog-food.svg',
    width: 280,
    height: 140,
    advancedStyle: {alignSelf: 'center', marginVertical: 12},
  }),
  block('corvana/text-notice', {message: 'Orders placed by 2 pm leave our store the same day.'}),
  block('corvana/rich-text', {
    html: true,
    text: '<p>Not sure which food to begin with? <b>Most dogs</b> take to <a href="{shop}/products/brisko-chicken">our chicken kibble</a>.</p>',
    containerStyles: {paddingHorizontal: 12},
  }),
  block('corvana/basic-tabs', {}, [
    block('corvana/basic-tab', {title: 'Delivery'}, [
      block('corvana/table-cell', {title: 'Large cities', value: '1 to 2 days'}),
      block('corvana/table-cell', {title: 'Everywhere else', subTitle: 'By road', value: '3 to 6 days'}),
      point('We send you a link to follow your parcel.'),
      point('Medicines travel cooled.'),
    ]),
    block('corvana/basic-tab', {title: 'Returns'}, [
      block('corvana/text-block', {
        blockTitle: 'Thirty days to decide',
        content:
          '<p>Send back anything unopened within thirty days, and we refund it the way that you paid. Beds, collars and coats may be tried on, as long as their tags stay on.</p><p>If your pet turns its nose up at a new food, tell us: we replace the first bag once. Medicines cannot be returned.</p>',
      }),
    ]),
  ]),
  block('corvana/divider', {gap: 12}),
  question('Can I pay on delivery?', 'Yes, in cash or by UPI, wherever our own riders deliver.'),
  question('Can I change my order?', 'Until it is packed. Call us, and have the number of the order at hand.'),
  question('Do medicines need a prescription?', 'Some do. Their pages say so, and our vet checks it before they leave.'),
  block('corvana/spacer', {height: 12}),
  block('corvana/actionbar', {
    title: 'Contact us',
    subTitle: 'Every day from 9 to 9',
    leftIcon: 'phone',
    corvanaAction: {action: 'OPEN_URL', params: {url: 'mailto:care@velmora.example'}},
  }),
  block('corvana/in-app-page', {pageId: 'delivery-note'}),
]);
