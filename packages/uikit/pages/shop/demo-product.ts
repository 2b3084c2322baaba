/*
 * Builds a made-up product, afresh at each call, with its pictures, variations, reviews,
 * categories and ways to pay. Two helpers give the list entries their identity: one takes the name
 * itself as id, the other numbers the entries.
 */
import {demoPicture} from '../../demo-pictures';

const LOREM = 'Lorem ipsum dolor sit amet, consectetur adipiscing elit';

const values = (names: string[]) => names.map((variationName) => ({id: variationName, variationName}));
/**
 * Numbers start at 1. The entry is spread after the key, so a key of its own would win over the
 * number.
 */
const keyed = <Entry extends object>(entries: Entry[]) => entries.map((entry, place) => ({key: place + 1, ...entry}));

/**
 * Sizes come from 6 + place % 7: place 0 gives 6 UK, place 6 gives 12 UK, and place 7 starts again
 * at 6 UK.
 */
export const demoProduct = () => ({
  title: 'Swiftstep Court Pro Badminton Shoe',
  mrp: '₹2,499',
  sellingPrice: '₹1,999',
  seller: 'Swiftstep Sports Pvt. Ltd.',
  description: 'A light shoe with a sole that grips and leaves no marks, for long evenings on the court.',
  images: keyed(['tug-rope', 'cedar-bed', 'plain-bowl', 'brisko-chicken'].map((name) => ({uri: demoPicture(name)}))),
  variations: {
    size: values(Array.from({length: 15}, (_, place) => `${6 + (place % 7)} UK`)),
    color: values(['Red', 'Green', 'Blue', 'Yellow', 'Orange', 'Purple', 'Pink', 'Brown', 'Grey', 'Black', 'White']),
    largeVariations: values(Array.from({length: 8}, (_, place) => `${LOREM} ${place + 1}`)),
  },
  productReview: keyed(
    [
      ['Asha', '4.0'],
      ['Ravi', '3.0'],
      ['Meera', '2.0'],
    ].map(([userName, rating]) => ({userName, rating, userImage: demoPicture('plain-bowl'), review: LOREM})),
  ),
  categories: keyed(['Shoes', 'Sports', 'Badminton', 'Indoor', 'Men', 'Women', 'New', 'Offers'].map((category) => ({category}))),
  paymentOptions: keyed([{option: 'Pay in full'}, {option: 'Payment with plan'}]),
});
