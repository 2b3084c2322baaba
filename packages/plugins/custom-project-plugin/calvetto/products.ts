/*
 * Holds a ready block with the return policy, and splits products into one entry for each value of
 * their first option. For the split, the variants are gone through in order, the first of each
 * value is kept, and a copy of the product is made around it. The products passed in are not
 * changed.
 */
import type {Block} from '#/corvana-core/types';
import {CALVETTO} from './settings';

export const pdpBlocks: Block[] = [
  {
    name: 'corvana/expandable-text-block',
    clientId: '7c1f0b52-3d84-4a6e-9b17-5e2a8c40d913',
    isValid: true,
    innerBlocks: [],
    attributes: {
      expandable: '1',
      expanded: '0',
      accessButton: 'Show/Hide',
      blockTitle: 'RETURN POLICY',
      hiddenText: '',
      expandedText: '',
      content: `<p>We have a flat 7-day exchange policy. Write to {{plugins["${CALVETTO}"]?.settings.returns_mailbox ?? "us"}}, and we will answer with pickup instructions within 48 to 72 hours.</p>`,
    },
  },
];

interface Picture {
  src?: string;
  url?: string;
}

interface Variant {
  selectedOptions?: {name: string; value: string}[];
  image?: Picture | null;
}

interface ProductEdge {
  node: {
    variants?: {edges: {node: Variant}[]};
    images?: {edges: {node: Picture}[]};
    defaultSelectedOptions?: Variant['selectedOptions'];
  };
}

/**
 * Copies each level that it changes, since several entries are made from the same product. Only
 * the first picture is replaced, and a variant without an image leaves all pictures as they were.
 */
function shownAs<Edge extends ProductEdge>(product: Edge, {image, selectedOptions}: Variant): Edge {
  const {images} = product.node;
  const edges = images?.edges.map((edge, place) =>
    place === 0 && image ? {...edge, node: {...edge.node, src: image.src, url: image.url}} : edge,
  );
  return {...product, node: {...product.node, images: images && {...images, edges}, defaultSelectedOptions: selectedOptions}};
}

/** One entry for each value of a product's first option, such as its colour, with the picture of that value. */
export function expandVariantToProducts<Edge extends ProductEdge>(products: Edge[]): Edge[] {
  return products.flatMap((product) => {
    // A Map keeps the order of insertion, so the entries follow the variants. Red/S, Red/M and
    // Blue/S under Colour give the keys Colour-Red and Colour-Blue, and so two entries, with the
    // options of Red/S and Blue/S.
    const firstOfValue = new Map<string, Variant>();
    // A product without variants yields no entry and drops out of the list. Variants without
    // options share one key and yield a single entry.
    for (const {node: variant} of product.node.variants?.edges ?? []) {
      const [option] = variant.selectedOptions ?? [];
      const key = `${option?.name}-${option?.value}`;
      if (!firstOfValue.has(key)) firstOfValue.set(key, variant);
    }
    return [...firstOfValue.values()].map((variant) => shownAs(product, variant));
  });
}
