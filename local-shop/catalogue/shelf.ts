/*
 * Turns short rows into full drafts for the plain part of the range. A call of shelf holds what
 * its rows have in common, and a row adds brand, name, line, price and perhaps sizes. The handle
 * comes from brand and name through slug, so renaming a product also changes its handle and
 * whatever is derived from that, such as its head and its reviews. everyday joins the results in
 * the order of the calls.
 */
import type {BrandName} from './brands';
import type {Draft, Look, Pet} from './draft';
import {fileField, setMetafield} from './draft';

/**
 * The places count, as shelf takes a row apart by position. The line is what a pack prints and, on
 * bags and cans, what picks the colour of the pill. For balls and beds it is a colour name that
 * the drawing does not use. A row without sizes yields a draft whose sizes are undefined.
 */
type Row = [brand: BrandName, name: string, line: string, price: number, sizes?: string[]];

/**
 * Rows that name one of these lists share the same array, so changing it in place would change the
 * sizes of many products at once.
 */
const dry = ['1 kg', '3 kg', '10 kg'];
const small = ['500 g', '1.5 kg'];
const tins = ['85 g', '400 g'];
const beds = ['S', 'M', 'L'];

/**
 * Lower case has to come first: a capital is outside a-z and would turn into a dash, leaving
 * "risko" of "Brisko". A run of other characters becomes one dash, so "Tandoo Lamb & Rice Kibble"
 * gives tandoo-lamb-rice-kibble. After that an end can hold no more than one dash, which the last
 * step removes. Titles that differ just in punctuation get the same handle, and draftOf would then
 * find the first of them.
 */
const slug = (title: string) =>
  title
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '');

/**
 * kind and look are separate: supplements are spread over several calls because they are drawn as
 * box, bottle or can. The title puts the brand in front, so a row's name must leave it out.
 * Whatever is mapped over the result of a call reaches all its rows, which is why a row with an
 * extra of its own, like Purr Bed, stands in a call apart from Blossom Bed.
 */
const shelf = (type: Draft['type'], pet: Pet, kind: string, look: Look, rows: Row[]): Draft[] =>
  rows.map(([brand, name, line, price, sizes]) => ({
    handle: slug(`${brand} ${name}`),
    title: `${brand} ${name}`,
    brand,
    type,
    pet,
    kind,
    look,
    line,
    price,
    sizes,
  }));

/** From noon its size sheet shows a lightning deal. */
const asDealWithSizeChart = (draft: Draft): Draft => ({
  ...draft,
  tags: ['LD'],
  // shelf sets neither tags nor adjust, so the copy loses nothing by adding them. The change is
  // put off until there is a product, since a draft has no metafields to write to.
  adjust: (product) => setMetafield(product, fileField('sizechart_image', 'size-chart.svg')),
});

/** The everyday range: everything without a story of its own. */
export const everyday: Draft[] = [
  ...shelf('Food', 'dog', 'dry-food', 'bag', [
    ['Brisko', 'Large Breed Kibble', 'Chicken & rice', 520, ['3 kg', '10 kg', '15 kg']],
    ['Brisko', 'Small Breed Kibble', 'Chicken & peas', 380, small],
    ['Tandoo', 'Lamb & Rice Kibble', 'Lamb & rice', 460, dry],
    ['Tandoo', 'Salmon & Oats Kibble', 'Salmon & oats', 490, dry],
    ['Tandoo', 'Duck & Pumpkin Kibble', 'Duck & pumpkin', 540, dry],
    ['Oakpup', 'Puppy Chicken Kibble', 'Puppy, chicken', 430, small],
    ['Oakpup', 'Puppy Lamb Kibble', 'Puppy, lamb', 450, small],
    ['Oakpup', 'Golden Years Kibble', 'Senior, turkey', 470, dry],
    ['Nuvvet', 'Calm Stomach Kibble', 'Easy to digest', 690, dry],
    ['Nuvvet', 'Light & Lean Kibble', 'Turkey, light', 650, dry],
    ['Jollo', 'Farm Chicken Kibble', 'Farm chicken', 340, dry],
    ['Jollo', 'Ocean Fish Kibble', 'Ocean fish', 360, dry],
    ['Jollo', 'Barley Supper Kibble', 'Barley & veg', 320, dry],
  ]),
  ...shelf('Food', 'dog', 'wet-food', 'can', [
    ['Brisko', 'Chicken in Gravy', 'Chicken', 60, tins],
    ['Brisko', 'Lamb Stew', 'Lamb', 70, tins],
    ['Tandoo', 'Fish Supper', 'Fish', 75, tins],
    ['Tandoo', 'Liver Feast', 'Liver', 70, tins],
    ['Oakpup', 'Puppy Chicken Mousse', 'Puppy', 80, tins],
    ['Oakpup', 'Puppy Lamb Mousse', 'Puppy', 80, tins],
    ['Jollo', 'Turkey Stew', 'Turkey', 65, tins],
    ['Jollo', 'Pumpkin Stew', 'Pumpkin', 60, tins],
    ['Nuvvet', 'Gentle Chicken Broth', 'Broth', 110, ['150 g']],
  ]),
  ...shelf('Food', 'cat', 'dry-food', 'bag', [
    ['Miolo', 'Tuna Kibble', 'Tuna', 290, small],
    ['Miolo', 'Salmon Kibble', 'Salmon', 310, small],
    ['Miolo', 'Kitten Kibble', 'Kitten, chicken', 330, small],
    ['Miolo', 'Indoor Cat Kibble', 'Indoor, turkey', 350, small],
    ['Tandoo', 'Sardine Kibble', 'Sardine', 280, small],
    ['Nuvvet', 'Hairball Kibble', 'Hairball care', 480, small],
    ['Furnly', 'Shiny Coat Kibble', 'Silky coat', 390, small],
  ]),
  ...shelf('Food', 'cat', 'wet-food', 'can', [
    ['Miolo', 'Tuna in Jelly', 'Tuna', 55, tins],
    ['Miolo', 'Mackerel in Jelly', 'Mackerel', 55, tins],
    ['Miolo', 'Kitten Chicken Mousse', 'Kitten', 65, tins],
    ['Tandoo', 'Prawn Broth', 'Prawn', 90, ['85 g']],
    ['Furnly', 'Salmon Flakes', 'Salmon', 80, tins],
  ]),
  ...shelf('Treats', 'dog', 'biscuits', 'jar', [
    ['Jollo', 'Peanut Crunchies', 'Peanut', 180, ['250 g', '500 g']],
    ['Jollo', 'Banana Crunchies', 'Banana', 180, ['250 g', '500 g']],
    ['Oakpup', 'Milk Drops', 'Milk', 150, ['200 g']],
    ['Brisko', 'Training Bites', 'Chicken', 210, ['150 g', '400 g']],
  ]),
  ...shelf('Treats', 'dog', 'chews', 'bone', [
    ['Tandoo', 'Smoky Chew Bone', 'Smoked', 160],
    ['Nuvvet', 'Dental Chew', 'Mint', 240, ['Pack of 7', 'Pack of 28']],
  ]),
  ...shelf('Treats', 'cat', 'cat-treats', 'jar', [
    ['Miolo', 'Catnip Pillows', 'Catnip', 170, ['60 g', '150 g']],
    ['Furnly', 'Salmon Sprinkles', 'Salmon', 220, ['40 g']],
  ]),
  ...shelf('Toys', 'dog', 'balls', 'ball', [
    ['Jollo', 'Bounce Ball', 'Yellow', 150, ['Small', 'Large']],
    ['Kosimo', 'Squeaky Ball', 'Blue', 190],
    ['Oakpup', 'Puppy Ball', 'Green', 130],
  ]),
  ...shelf('Toys', 'dog', 'chew-toys', 'bone', [
    ['Tandoo', 'Rubber Bone', 'Red', 260],
    ['Kosimo', 'Floating Bone', 'Blue', 290],
  ]),
  ...shelf('Toys', 'cat', 'cat-toys', 'mouse', [
    ['Miolo', 'Felt Mouse', 'Purple', 120],
    ['Furnly', 'Rattle Mouse', 'Pink', 110],
  ]),
  ...shelf('Toys', 'cat', 'cat-toys', 'wand', [['Miolo', 'Ribbon Wand', 'Purple', 180]]),
  ...shelf('Beds', 'dog', 'dog-beds', 'bed', [
    ['Kosimo', 'Cloud Bed', 'Sky blue', 1450, beds],
    ['Oakpup', 'Puppy Nest', 'Moss green', 990, ['S', 'M']],
    ['Tandoo', 'Fireside Bed', 'Brick red', 1690, beds],
    ['Jollo', 'Sunny Bed', 'Yellow', 1290, beds],
  ]),
  ...shelf('Beds', 'cat', 'cat-beds', 'bed', [['Miolo', 'Purr Bed', 'Lilac', 1190, ['S', 'M']]]).map(asDealWithSizeChart),
  ...shelf('Beds', 'cat', 'cat-beds', 'bed', [['Furnly', 'Blossom Bed', 'Pink', 1250, ['S', 'M']]]),
  ...shelf('Beds', 'cat', 'cat-houses', 'house', [['Kosimo', 'Hideaway House', 'Blue', 2390]]),
  ...shelf('Grooming', 'dog', 'shampoo', 'bottle', [
    ['Furnly', 'Oatmeal Shampoo', 'Oatmeal', 320, ['200 ml', '500 ml']],
    ['Furnly', 'Rose Conditioner', 'Rose', 340, ['200 ml']],
    ['Nuvvet', 'Neem Shampoo', 'Neem', 390, ['200 ml', '500 ml']],
    ['Oakpup', 'No-Tears Shampoo', 'Puppy', 290, ['200 ml']],
  ]),
  ...shelf('Grooming', 'dog', 'brushes', 'brush', [
    ['Furnly', 'Soft Brush', 'Pink', 260],
    ['Kosimo', 'Undercoat Brush', 'Blue', 480],
  ]),
  ...shelf('Grooming', 'cat', 'brushes', 'brush', [['Miolo', 'Cat Comb', 'Purple', 210]]),
  ...shelf('Pharmacy', 'dog', 'supplements', 'box', [['Nuvvet', 'Joint Tablets', 'Joints', 690, ['30 tablets', '90 tablets']]]),
  ...shelf('Pharmacy', 'dog', 'supplements', 'bottle', [['Nuvvet', 'Skin & Coat Oil', 'Omega 3', 540]]),
  ...shelf('Pharmacy', 'dog', 'supplements', 'box', [['Nuvvet', 'Tick Guard', 'Spot-on', 620, ['Under 10 kg', 'Over 10 kg']]]),
  ...shelf('Pharmacy', 'dog', 'supplements', 'can', [['Nuvvet', 'Tummy Powder', 'Probiotic', 350]]),
  ...shelf('Pharmacy', 'cat', 'supplements', 'box', [['Nuvvet', 'Hairball Paste', 'Malt', 330]]),
];
