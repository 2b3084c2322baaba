import type {Product} from '../types';
import {handleOf} from './values';

type Test = (product: Product) => boolean;

const lower = (text: string) => text.toLowerCase();
const wordsOf = (text: string) => handleOf(text).split('-').filter(Boolean);

/** Everything that a word of the search may stand in. */
const searchable = ({title, type, vendor, tags, variants}: Product) => [
  title,
  type,
  vendor,
  ...tags,
  ...variants.flatMap((variant) => [variant.title, variant.sku]),
];

const isOneOf = (values: string[], asked: string) => values.some((value) => lower(value) === lower(asked));

/** `tag:dry-food`: these compare the whole value, all but the title's. */
const fields: Record<string, (product: Product, asked: string) => boolean> = {
  tag: ({tags}, asked) => isOneOf(tags, asked),
  product_type: ({type}, asked) => isOneOf([type], asked),
  vendor: ({vendor}, asked) => isOneOf([vendor], asked),
  title: ({title}, asked) => ` ${wordsOf(title).join(' ')} `.includes(` ${wordsOf(asked).join(' ')}`),
};

function phraseTest(phrase: string): Test {
  const asked = ` ${wordsOf(phrase).join(' ')} `;
  return (product) => searchable(product).some((text) => ` ${wordsOf(text).join(' ')} `.includes(asked));
}

const wordTest =
  (word: string, mayContinue: boolean): Test =>
  (product) =>
    searchable(product).some((text) =>
      wordsOf(text).some((candidate) => (mayContinue ? candidate.startsWith(word) : candidate === word)),
    );

/** `field:value`, `field:"two words"`, "a phrase", or a word. */
const terms = /(?:(\w+):)?(?:"([^"]*)"|'([^']*)')|(\w+):(\S+)|\S+/g;

function termTests(text: string, lastMayContinue: boolean): Test[] {
  const found = [...text.matchAll(terms)];
  return found.flatMap((match, place) => {
    const [whole, quotedField, doubleQuoted, singleQuoted, plainField, plainValue] = match;
    const name = lower(quotedField ?? plainField ?? '');
    const field = Object.hasOwn(fields, name) ? fields[name] : undefined;
    const phrase = doubleQuoted ?? singleQuoted;
    const value = phrase ?? plainValue;
    if (field && value !== undefined) return (product: Product) => field(product, value);
    if (phrase !== undefined) return phraseTest(phrase);
    const words = wordsOf(whole);
    return words.map((word, index) =>
      wordTest(word, lastMayContinue && place === found.length - 1 && index === words.length - 1),
    );
  });
}

/**
 * Products that a search text finds: any part between `OR`, all terms within a part. The word still being typed,
 * the last one, counts as a beginning.
 */
export function searchProducts(products: Product[], text: string, lastMayContinue: boolean) {
  if (!text.trim()) return products;
  const parts = text.split(/\sOR\s/);
  const tests = parts.map((part, place) =>
    termTests(part.replace(/(^|\s)AND(?=\s|$)/g, ' '), lastMayContinue && place === parts.length - 1),
  );
  return products.filter((product) => tests.some((part) => part.length > 0 && part.every((test) => test(product))));
}
