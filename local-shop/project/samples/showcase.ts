/*
 * Builds two pages on each call, from the world it is given, so titles and ids of products come
 * from that world. The first page mixes a picture with dots, blocks of integrations and rows; its
 * last row opens the second page by id. The integration blocks are spread in from the fourth place
 * on, so adding one shifts the ids of the rows after them.
 */
import type {World} from '../../types';
import {picture, shelves} from '../pages/velmora/parts';
import {integrationBlocks} from './integrations';
import {block, heading, openPage, page} from './sample';

const row = (title: string, corvanaAction: object) => block('corvana/actionbar', {title, corvanaAction});

/** The dots are placed for a phone 390 points wide. */
function cosyCorner({products}: World) {
  // The parameter `heading` hides the imported function of that name, so inside this helper it is
  // the text of the dot.
  const dot = (wanted: string, anchor_x: number, anchor_y: number, heading: string, content: string) => {
    // The exclamation mark quiets the type checker and nothing more: with a handle that no product
    // has, taking `id` from undefined throws, and neither page is built.
    const {id, title} = products.find(({handle}) => handle === wanted)!;
    const product_gid = `gid://shopify/Product/${id}`;
    return block('curated-combinations/dot', {product_gid, anchor_x, anchor_y, caption: title, heading, content});
  };
  // The anchors are points, not shares of the width: 315 lies near the right edge of 390, and 30
  // near the left.
  return block('curated-combinations/curated-combinations', {image: picture('cosy-corner'), corvanaAction: shelves.beds}, [
    dot(
      'kosimo-cloud-bed',
      270,
      205,
      'For long naps',
      'A raised rim to rest a chin on, and a cover that goes into the washing machine.',
    ),
    dot('plain-bowl', 30, 375, 'For dinner', 'Heavy enough to stay where you put it.'),
    dot('glow-ball', 315, 360, 'For after dark', 'Charges in daylight and shines through the evening walk.'),
  ]);
}

/** Served only under the switch "showcase": without their plugins these blocks are unknown. */
export const showcasePages = (world: World) => [
  page(
    'plugin-samples',
    'Plugin samples',
    [
      heading('Shop the look'),
      cosyCorner(world),
      block('nosto/nosto-product-recommendation', {title: 'Picked for you'}),
      ...integrationBlocks,
      heading('More to try'),
      row('Tell me when the Plush Duck is back', {action: 'SEND_PRODUCT_ALERTS'}),
      row('Bundles', {action: 'OPEN_STYLE_WITH'}),
      row('Login with a mailed code', openPage('LucentEmailOtpRequest')),
      row('Talk to us by video', openPage('video-call-sample')),
    ],
    {attributes: {insideSafeAreaView: true, rootContainerStyle: {flex: 1}, contentContainerStyle: {flex: 1}}},
  ),
  page('video-call-sample', 'Talk to us', [
    block('corvana/gumstackpermissions'),
    heading('See the products before you buy'),
    row('Start the video call', openPage('gumstackVideoCallPage')),
  ]),
];
