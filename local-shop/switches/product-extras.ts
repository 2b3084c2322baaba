/*
 * Fills product pages with plugins for bundles, a countdown, extra sections, recently viewed
 * products, gift cards and bookings. After listing them, it marks two seeded products by type or
 * tag.
 */
import {freeDeliveryFrom} from '../content/delivery';
import {picture} from '../project/pages/velmora/parts';
import type {Switch} from './switch';

const HOUR = 60 * 60 * 1000;

/**
 * In the second section the doubled backslash leaves a backslash and an n in the data, not a line
 * break.
 */
const sections = [
  {
    block_title: 'Delivery and returns',
    ui_type: 'accordion',
    html: true,
    data: `<p>Free delivery from <b>₹${freeDeliveryFrom}</b>. Unopened packs can be returned within seven days.</p>`,
  },
  {block_title: 'Keeping it fresh', ui_type: 'accordion', data: 'Store in a cool, dry place.\\nClose the pack after each use.'},
  {block_title: 'Our promise', data: 'All that we sell comes straight from its maker, and our own pets have tried it.'},
];

export const productExtras: Switch = {
  shows:
    'Product pages with more on them: a bundle, sections and the last viewed on Brisko Chicken Kibble; a deal on the Glow Ball (its code holds from ₹499); a form on the gift card; a booking on the vet visit.',
  on: ['default-theme'],
  apply({plugin, context}) {
    plugin('pdp-bundle');
    // The end is counted from the shop's own clock, 52 hours or two days and four hours ahead, so
    // a shifted clock shifts the deal too.
    plugin('countdown-timer', {
      productTag: 'LD',
      appCoupon: 'SAVE10',
      offerPercentage: 10,
      countdownTimer: new Date(context.now().getTime() + 52 * HOUR).toISOString(),
      dealThumbnailIcon: picture('paw'),
      descriptionText: 'With orders from ₹499',
    });
    plugin('product-extra-fields', {pdp_extra_fields: sections});
    plugin('corvana-recently-viewed');
    plugin('qwickcilver');
    plugin('sesami-booking', {shopId: '7001'});

    // Returns the seeded product itself, so the lines below change the world in place; a missing
    // handle makes them throw.
    const product = (wanted: string) => context.world.products.find(({handle}) => handle === wanted)!;
    product('gift-card').type = 'qwikcilver_gift_card';
    product('vet-visit').tags.push('sesami-service');
  },
};
