/*
 * Makes up repeatable reviews for a product from its handle. starsOf draws the list of stars,
 * ratingOf condenses it to a count and an average, and reviewsOf adds a text, a name and a date to
 * each star. As both go through starsOf, the average fits the reviews shown, provided seeded
 * repeats its choices for the same text.
 */
import {seeded} from '../seeded';
import type {Product, Review} from '../types';

const day = 24 * 60 * 60 * 1000;
const names = ['Meera', 'Kabir', 'Anita', 'Joseph', 'Farah', 'Dev', 'Lakshmi', 'Rohan', 'Tara', 'Imran'];
const opinions: Record<number, [title: string, body: string][]> = {
  5: [
    ['Bowl licked clean', 'Gone in a minute, and then that look. We will order the big one next time.'],
    ['Exactly as described', 'Arrived early, well packed, and somebody here has not let go of it since.'],
  ],
  4: [['Very good', 'Happy with it. The box was a little dented, what was inside was fine.']],
  3: [['It is all right', 'Does what it should. Mine needed a few days to get used to it.']],
  2: [['Not for us', 'My two sniffed at it and walked away. Others may be luckier.']],
  1: [['Disappointed', 'It came late and one part was missing.']],
};

/** Half of what is said about the best-known product is critical, so that a filter by stars has something to do. */
function starsOf(handle: string) {
  const choose = seeded(`${handle} reviews`);
  if (handle === 'plain-bowl') return [];
  if (handle === 'brisko-chicken')
    return Array.from({length: 40}, (_, place) => (place % 2 ? choose.between(3, 5) : choose.between(1, 2)));
  // Nine entries weight the draw: four 5s, three 4s, one 3 and one 2, which average about 4.1.
  return Array.from({length: choose.between(0, 40)}, () => choose.oneOf([5, 5, 5, 5, 4, 4, 4, 3, 2]));
}

export function ratingOf(handle: string) {
  const stars = starsOf(handle);
  const sum = stars.reduce((total, one) => total + one, 0);
  // Without stars the division would be 0 by 0, hence the fixed text.
  return {count: stars.length, rating: stars.length ? (sum / stars.length).toFixed(1) : '0.0'};
}

export function reviewsOf(product: Product, now: Date): Review[] {
  // A seed of its own keeps these draws apart from the stars. The draws run in the order of the
  // fields below, so moving one changes later picks. Ids cannot collide while a product has at
  // most 100 reviews: product 1001 at place 7 gives 100107. Dates step back three days a place: 1
  // to 3 days ago, then 4 to 6.
  const choose = seeded(`${product.handle} opinions`);
  return starsOf(product.handle).map((rating, place) => {
    const [title, body] = choose.oneOf(opinions[rating]!);
    return {
      id: product.id * 100 + place,
      productId: product.id,
      rating,
      title,
      body,
      name: choose.oneOf(names),
      verified: choose.chance(0.8),
      createdAt: new Date(now.getTime() - (place * 3 + choose.between(1, 3)) * day),
      pictures: choose.chance(0.15) ? product.pictures.slice(1, 2).map(({file}) => file) : [],
    };
  });
}
