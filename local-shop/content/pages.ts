/*
 * Supplies the written content of the shop: pages, policies, blog articles, product bundles and
 * redirects. The texts stand in constant tables, and seedContent turns them into records for one
 * world, with ids counted from a fixed start in each table. Articles also need the current time,
 * and bundles need the finished product list, so products have to be seeded first.
 */
import {picture} from '../catalogue/draft';
import type {Article, ContentPage, Metaobject, Product, World} from '../types';
import {deliveryFee, freeDeliveryFrom} from './delivery';

const day = 24 * 60 * 60 * 1000;

const page = (handle: string, title: string, body: string): Omit<ContentPage, 'id'> => ({handle, title, body});

/**
 * Ids follow the position, from 6001 on, so a page added in the middle shifts the ids of those
 * after it. The code FLAT50 and its ₹50 in the last text must agree with the table in
 * discounts.ts.
 */
const texts = [
  page(
    'about',
    'About Velmora',
    '<p>Velmora began with one dog, one cat and a cupboard that was always empty on Sunday evenings. Today we send food, toys and good advice to homes all over the country.</p><p>Have a look at our <a href="/collections/dog-food">dog food</a> or the famous <a href="/products/plush-duck">Plush Duck</a>.</p>',
  ),
  page('contact-us', 'Contact us', '<p>We answer between nine and six.</p><p><a href="tel:+911800000000">1800 000 000</a></p>'),
  page('contact-us-page', 'Write to us', '<p>Write to <a href="mailto:hello@velmora.example">hello@velmora.example</a>.</p>'),
  page(
    'return-policy',
    'Returns',
    '<p>Send things back within ten days, as long as nobody has chewed them. Food that was opened stays with you.</p>',
  ),
  page('consult-a-vet', 'Consult a vet', '<p>Talk to a vet from home, today until half past nine in the evening.</p>'),
  page('pet-health-report', 'Pet health report', '<p>A few questions, and you know what to ask the vet.</p>'),
  page('store-locator', 'Our stores', '<p>Bengaluru: Church Street. Mumbai: Marine View. New Delhi: Janpath Lane.</p>'),
  // Without a text: on the web, the shop's theme makes this page.
  page('gift-finder', 'Gift finder', ''),
  page('spin-the-bowl', 'Spin the bowl', '<p>Round and round it goes: you have won ₹50 off with the code <b>FLAT50</b>.</p>'),
];

/**
 * The shipping text takes its amounts from the constants that deliveryFeeOf uses, so the words and
 * the fee charged can't drift apart.
 */
const policies = [
  page('refund-policy', 'Refund policy', '<p>Refunds go back the way they came, within five working days.</p>'),
  page('privacy-policy', 'Privacy policy', '<p>This shop runs on your own machine. It remembers nothing.</p>'),
  page('terms-of-service', 'Terms of service', '<p>Be kind to animals.</p>'),
  page('shipping-policy', 'Shipping policy', `<p>Free from ₹${freeDeliveryFrom}, else ₹${deliveryFee}.</p>`),
];

const advice: [title: string, excerpt: string, tag: string][] = [
  ['The first night with a puppy', 'A warm bottle, an old jumper and a little patience.', 'dog'],
  ['How much should a cat drink?', 'More than you think, and rarely from the bowl you bought.', 'cat'],
  ['Reading the back of the bag', 'What the first three ingredients tell you.', 'food'],
  ['Monsoon paws', 'Dry between the toes, every time.', 'dog'],
  ['Why cats knock things over', 'It is not about the glass.', 'cat'],
  ['Walks in the heat', 'If the road is too hot for your hand, it is too hot for them.', 'dog'],
  ['Changing food without a tummy ache', 'Seven days, a spoon more each day.', 'food'],
  ['Brushing teeth in a minute', 'Start with a finger and something that tastes of chicken.', 'care'],
  ['Fireworks and quiet rooms', 'Curtains, music and company.', 'care'],
  ['A bath without a flood', 'A towel on the floor and one in your hand.', 'care'],
  ['Toys that last', 'Match the toy to the jaw.', 'dog'],
  ['When to see the vet', 'Five signs that should not wait until Monday.', 'care'],
];

/**
 * The handle is made from the title: every run of other characters becomes one hyphen, and a
 * hyphen at the end goes, so "How much should a cat drink?" gives how-much-should-a-cat-drink.
 * Dates step back nine days at a time, from 9 days ago for the first to 108 for the twelfth, so
 * the list runs from newest to oldest.
 */
const articles = (now: Date): Article[] =>
  advice.map(([title, excerpt, tag], index) => ({
    id: 6201 + index,
    handle: title
      .toLowerCase()
      .replace(/[^a-z]+/g, '-')
      .replace(/-$/, ''),
    title,
    excerpt,
    body: `<p>${excerpt}</p><p>Ask us if you are not sure: we have been there. You may also like our <a href="/collections/treats">treats</a>.</p>`,
    author: index % 2 ? 'Dr. Meera Iyer' : 'Kabir Shah',
    publishedAt: new Date(now.getTime() - (index + 1) * 9 * day),
    tags: [tag],
    picture: picture(`article-${tag}.svg`, title, 1080, 540),
  }));

/** Twelve, so that a page of ten is followed by two. Pictures are named by file. */
const bundles = (products: Product[]): Metaobject[] => {
  // Gifts and services stay out of bundles. At least one product must remain, else the remainder
  // below is NaN and reading the title throws.
  const sold = products.filter(({unlisted, type}) => !unlisted && type !== 'Services');
  return Array.from({length: 12}, (_, index) => {
    // Picks three products spread over the list, wrapping at its end: with 50 sold products, the
    // second bundle takes 7, 30 and 53 % 50 = 3. The three differ unless the number of products
    // divides 46. A product without pictures keeps its place in the bundle but adds nothing to the
    // media, which can then hold fewer than three files.
    const chosen = [0, 1, 2].map((step) => sold[(index * 7 + step * 23) % sold.length]!);
    return {
      id: 6401 + index,
      type: 'product_bundle',
      handle: `bundle-${index + 1}`,
      fields: [
        {key: 'title', value: `${chosen[0]!.title} and friends`, type: 'single_line_text_field'},
        {
          key: 'bundled_products',
          value: JSON.stringify(chosen.map(({id}) => `gid://shopify/Product/${id}`)),
          type: 'list.product_reference',
        },
        {
          key: 'media',
          value: JSON.stringify(chosen.flatMap(({pictures}) => pictures.slice(0, 1).map(({file}) => file))),
          type: 'list.file_reference',
        },
      ],
    };
  });
};

/**
 * The chain runs from /r0 to /r9 in nine hops and ends there, since /r9 has no entry of its own.
 */
const redirects = [
  {path: '/sale', target: '/collections/deals'},
  {path: '/welcome', target: '/discount/SAVE10'},
  // Longer than any caller should follow, and one that never ends.
  ...Array.from({length: 9}, (_, index) => ({path: `/r${index}`, target: `/r${index + 1}`})),
  {path: '/loop-a', target: '/loop-b'},
  {path: '/loop-b', target: '/loop-a'},
];

/**
 * Pages, policies and redirects are copied into new objects, so a change made in one world doesn't
 * reach these tables or the next world. The second blog is empty on purpose of the data: a blog
 * with no articles is a case of its own.
 */
export const seedContent = (
  now: Date,
  products: Product[],
): Pick<World, 'pages' | 'policies' | 'blogs' | 'redirects' | 'metaobjects'> => ({
  pages: texts.map((content, index) => ({id: 6001 + index, ...content})),
  policies: policies.map((content, index) => ({id: 6051 + index, ...content})),
  blogs: [
    {id: 6101, handle: 'pet-care', title: 'Pet care', articles: articles(now)},
    {id: 6102, handle: 'news', title: 'News', articles: []},
  ],
  redirects: redirects.map((redirect) => ({...redirect})),
  metaobjects: bundles(products),
});
