import type {Variant} from '../types';
import type {Draft} from './draft';

const birdFood = (handle: string, line: string, price: number, sizes: string[], first: Partial<Variant> = {}): Draft => ({
  handle,
  title: `Jollo ${line}`,
  brand: 'Jollo',
  type: 'Food',
  pet: 'bird',
  kind: 'seeds',
  look: 'bag',
  line,
  price,
  sizes,
  pictureBySize: true,
  adjust({variants}) {
    for (const one of variants) Object.assign(one, {compareAtPrice: one.price + 100, stock: 25});
    Object.assign(variants[0]!, first);
  },
});

/** Whoever takes the first size for the product shows a wrong picture, and one thing more. */
export const unevenSizes: Draft[] = [
  birdFood('parrot-mix', 'Parrot Mix', 240, ['500 g', '1 kg', '3 kg'], {stock: 0}),
  // The dearest size stands first.
  birdFood('finch-mix', 'Finch Mix', 890, ['3 kg', '1 kg', '500 g']),
  birdFood('millet-sprays', 'Millet Sprays', 150, ['250 g', '500 g', '1 kg'], {compareAtPrice: undefined}),
];
