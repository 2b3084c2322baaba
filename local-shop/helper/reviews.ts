/*
 * Holds the GraphQL schema of the helper service and the functions that answer it from the shop's
 * world. Queries and mutations get separate root objects because `judgemeReviews` exists in both,
 * once to list and once to add; the caller has to pick the right one. A new review goes into the
 * same `world.reviews` that the list and the count read, so both show it with the next request.
 * Customer changes are written straight into the record that the access token leads to.
 */
import {buildSchema} from 'graphql';
import {customerOfToken} from '../storefront/tokens';
import type {Metafield, Review, ShopContext} from '../types';

/**
 * The fields of Query and Mutation must be named like the keys that `answers` returns, since
 * graphql calls the function of that name on the root value with the arguments as one object.
 * `Json` has no parser of its own and lets any shape through, so the resolvers check what they
 * take from it.
 */
export const schema = buildSchema(`
  scalar Json
  type Query {
    judgemeReviews(productId: ID!, perPage: Int = 10, currentPage: Int = 1, rating: Int): ReviewList!
    judgemeReviewCount(productId: ID!): ReviewCount!
  }
  type Mutation {
    "The new review's id; null when it was refused."
    judgemeReviews(data: Json!): String
    customerUpdate(customerAccessToken: String!, customer: Json!): Customer
  }
  type Customer { id: ID! }
  type ReviewCount { average_rating: String! total_reviews: String! total_questions: Int! ratings: [Rating!]! }
  type Rating { rating: Int! percentage: Int! frequency: Int! }
  type ReviewList { current_page: Int! per_page: Int! reviews: [Review!]! }
  type Review { title: String body: String rating: Int! source: String curated: String hidden: Boolean! verified: String featured: Boolean! created_at: String! updated_at: String! product_title: String reviewer: Reviewer! pictures: [Picture!]! }
  type Reviewer { name: String! tags: [String!]! }
  type Picture { hidden: Boolean! urls: Sizes! }
  type Sizes { small: String! compact: String! huge: String! original: String! }
`);

/** Product ids come as numbers and as global ids. */
const productNumber = (id: unknown) => Number(/(\d+)$/.exec(String(id))?.[1]);

/**
 * Anything but a string counts as empty, so a review sent without a title is stored with ''.
 */
const textOf = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

/** What reviews and customers the helper service tells and takes; `origin` is where the pictures are. */
export function answers(shop: ShopContext, origin: string) {
  const {world, now, nextId} = shop;
  const reviewsOf = (id: unknown) => world.reviews.filter(({productId}) => productId === productNumber(id));

  const told = ({productId, title, body, rating, name, verified, createdAt, pictures}: Review) => ({
    title,
    body,
    rating,
    source: 'app',
    curated: 'ok',
    hidden: false,
    verified: verified ? 'buyer' : 'nothing',
    featured: false,
    created_at: createdAt.toISOString(),
    updated_at: createdAt.toISOString(),
    product_title: world.products.find(({id}) => id === productId)?.title,
    reviewer: {name, tags: []},
    pictures: pictures.map((file) => {
      // All sizes point to the same file and differ only in the `width` they ask for; `original`
      // has none.
      const original = `${origin}/cdn/shop/files/${file}`;
      return {
        hidden: false,
        urls: {small: `${original}?width=100`, compact: `${original}?width=400`, huge: `${original}?width=1000`, original},
      };
    }),
  });

  const list = ({
    productId,
    perPage,
    currentPage,
    rating,
  }: {
    productId: string;
    perPage: number;
    currentPage: number;
    rating?: number;
  }) => {
    // A missing rating, null or 0 means reviews of every rating.
    const found = reviewsOf(productId).filter((review) => !rating || review.rating === rating);
    // Pages count from 1: page 2 with 10 per page starts at index 10 and ends before 20. A page
    // past the end gives an empty list.
    const first = (currentPage - 1) * perPage;
    return {current_page: currentPage, per_page: perPage, reviews: found.slice(first, first + perPage).map(told)};
  };

  const add = ({data}: {data: Record<string, unknown>}) => {
    // Without digits at its end the id becomes NaN, which equals no product's id, so such a review
    // is refused below as unknown.
    const productId = productNumber(data?.product_id);
    // A rating may come as text: "4" becomes 4. A missing one becomes NaN and fails the integer
    // check, as does 4.5.
    const [rating, name, body] = [Number(data?.rating), textOf(data?.name), textOf(data?.body)];
    const known = world.products.some(({id}) => id === productId);
    if (!known || !Number.isInteger(rating) || rating < 1 || rating > 5) return null;
    // Drawn only after the checks, so a refused review uses up no id.
    const id = nextId('review');
    // Put in front because `list` keeps the order of the array, which makes the newest review the
    // first on page 1.
    world.reviews.unshift({
      id,
      productId,
      rating,
      name,
      body,
      title: textOf(data.title),
      verified: false,
      createdAt: now(),
      pictures: [],
    });
    return String(id);
  };

  return {
    query: {
      judgemeReviews: list,
      judgemeReviewCount({productId}: {productId: string}) {
        const ratings = reviewsOf(productId).map(({rating}) => rating);
        // Ratings 4 and 5 give 9 / 2, told as "4.50". Without reviews the divisor is 1, so the
        // result is "0.00".
        const average = ratings.reduce((sum, rating) => sum + rating, 0) / (ratings.length || 1);
        return {
          average_rating: average.toFixed(2),
          total_reviews: String(ratings.length),
          total_questions: 0,
          ratings: [5, 4, 3, 2, 1].map((rating) => {
            // Each share is rounded by itself, so they need not add up to 100: three reviews with
            // 5, 4 and 3 stars give 33 each.
            const frequency = ratings.filter((one) => one === rating).length;
            return {rating, frequency, percentage: Math.round((frequency / (ratings.length || 1)) * 100)};
          }),
        };
      },
    },
    mutation: {
      judgemeReviews: add,
      // A field is only touched when it comes in the expected type, and then replaces the old
      // value as a whole: tags ['parrot'] drop all earlier tags. Without a customer for the token
      // the answer is null and nothing changes.
      customerUpdate({customerAccessToken, customer: changes}: {customerAccessToken: string; customer: Record<string, unknown>}) {
        const customer = customerOfToken(shop, customerAccessToken);
        if (!customer) return null;
        const {tags, note, metafields} = changes ?? {};
        if (Array.isArray(tags)) customer.tags = tags.map(String);
        if (typeof note === 'string') customer.note = note;
        if (Array.isArray(metafields)) customer.metafields = metafields as Metafield[];
        customer.updatedAt = now();
        return {id: `gid://shopify/Customer/${customer.id}`};
      },
    },
  };
}
