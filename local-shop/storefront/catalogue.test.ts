/*
 * Asks the storefront's catalogue by GraphQL and checks paging, lookups by id, stock, filters,
 * sorting, search and content. One shop serves the whole run, so a test that changes its world has
 * to put things back. Small helpers wrap the longer queries and return just the part under test.
 * Many of the expected counts, such as the 26 dog foods, come from the shop's own content and
 * change along with it.
 */
import {describe, expect, test} from 'vitest';
import {openStorefront} from './testing';

const {ask, shop} = openStorefront();

describe('paging', () => {
  // Asks for the page behind a cursor; null starts at the beginning.
  const page = (after: string | null, first = 20) =>
    ask(
      `query($after:String,$first:Int){collection(handle:"dog-food"){products(first:$first,after:$after,sortKey:null){
        edges{cursor node{handle}} pageInfo{hasNextPage hasPreviousPage endCursor}}}}`,
      {after, first},
    ).then(({collection}) => collection.products);

  test('a full page is followed by the short rest', async () => {
    const one = await page(null);
    const two = await page(one.pageInfo.endCursor);
    expect(one.edges).toHaveLength(20);
    expect(one.pageInfo).toMatchObject({hasNextPage: true, hasPreviousPage: false});
    expect(two.pageInfo).toMatchObject({hasNextPage: false, hasPreviousPage: true});
    const handles = [...one.edges, ...two.edges].map(({node}: {node: {handle: string}}) => node.handle);
    // 20 and 6 different handles: a product shown twice or skipped at the border would make the
    // set smaller.
    expect(new Set(handles).size).toBe(26);
  });

  test('goes on at the same place when products before it or the last one itself are gone', async () => {
    const collection = shop.world.collections.find(({handle}) => handle === 'dog-food')!;
    // Keeps the original array for the end; slice and filter below make new ones and leave it
    // whole.
    const before = collection.productIds;
    const {edges} = await page(null, 5);
    // The sixth product, which must follow the fifth whatever disappears around it.
    const next = (await page(edges[4].cursor, 1)).edges[0].node.handle;
    try {
      // Without the first two, a cursor that only counted places would skip two products.
      collection.productIds = before.slice(2);
      expect((await page(edges[4].cursor, 1)).edges[0].node.handle).toBe(next);
      // Now the fifth product itself is gone, the very one the cursor was taken from, and still
      // the sixth must come next.
      collection.productIds = before.filter((_, place) => place !== 4);
      expect((await page(edges[4].cursor, 1)).edges[0].node.handle).toBe(next);
    } finally {
      // Restored even when an expectation fails, or the later tests would see a shorter
      // collection.
      collection.productIds = before;
    }
  });

  test('backwards', async () => {
    // The last two in their normal order, not reversed; nothing follows them, but others come
    // before.
    const {collections} = await ask(`{collections(last:2){nodes{handle} pageInfo{hasNextPage hasPreviousPage}}}`);
    expect(collections).toEqual({
      nodes: [{handle: 'kitten-food'}, {handle: 'bird-food'}],
      pageInfo: {hasNextPage: false, hasPreviousPage: true},
    });
  });
});

// An order opens only with its key; the same id without it gives null. The kind constructor is a
// property that plain JavaScript objects inherit, so it must not pass for a known kind. A bowl
// without a former price answers 0.0, not null.
test.each([
  ['{product(id:"gid://shopify/Product/1"){id}}', null],
  ['{product(id:"gid://shopify/Collection/1001"){id}}', null],
  ['{product(handle:"nothing"){id}}', null],
  ['{collection(handle:"nothing"){id}}', null],
  ['{node(id:"gid://shopify/Order/8014"){id}}', null],
  ['{node(id:"gid://shopify/constructor/1"){id}}', null],
  ['{node(id:"gid://shopify/Order/8014?key=order-key-1014"){... on Order{name}}}', {name: '#1014'}],
  [
    '{product(handle:"plain-bowl"){compareAtPriceRange{minVariantPrice{amount}}}}',
    {compareAtPriceRange: {minVariantPrice: {amount: '0.0'}}},
  ],
])('%s', async (query, expected) => {
  // The queries have different root fields, so only the values are compared.
  expect(Object.values(await ask(query))).toEqual([expected]);
});

test('nodes keep the order and the gaps of what was asked', async () => {
  const ids = ['gid://shopify/Product/1002', 'gid://shopify/Product/9', 'gid://shopify/Product/1001'];
  const {nodes} = await ask('query($ids:[ID!]!){nodes(ids:$ids){id}}', {ids});
  // The unknown id leaves a null in its place, so a caller can match answers to ids by position.
  expect(nodes).toEqual([{id: ids[0]}, null, {id: ids[2]}]);
});

test('stock is told as the shelf has it', async () => {
  const {sold, back} = await ask(`{
    sold:product(handle:"plush-duck"){availableForSale variants(first:1){nodes{availableForSale quantityAvailable}}}
    back:product(handle:"cedar-bed"){variants(first:2){nodes{availableForSale quantityAvailable currentlyNotInStock}}}}`);
  expect(sold).toEqual({availableForSale: false, variants: {nodes: [{availableForSale: false, quantityAvailable: 0}]}});
  // The first bed can be bought although none is left, and says so in currentlyNotInStock. The
  // second has null instead of a number, which is not the same as 0.
  expect(back.variants.nodes).toEqual([
    {availableForSale: true, quantityAvailable: 0, currentlyNotInStock: true},
    {availableForSale: true, quantityAvailable: null, currentlyNotInStock: false},
  ]);
});

describe('filters', () => {
  interface Value {
    id: string;
    count: number;
    input: string;
  }
  // Sends the filters and returns the products found, with a lookup that finds a filter value by
  // its id across the filters.
  const list = async (filters: object[]) => {
    const {collection} = await ask(
      `query($filters:[ProductFilter!]){collection(handle:"dog-food"){products(first:250,filters:$filters){
        filters{id type values{id count input}} nodes{vendor variants(first:250){nodes{availableForSale title}}}}}}`,
      {filters},
    );
    const values: Value[] = collection.products.filters.flatMap(({values}: {values: Value[]}) => values);
    return {products: collection.products.nodes, value: (id: string) => values.find((value) => value.id === id)!};
  };
  const brisko = {productVendor: 'Brisko'};
  const tandoo = {productVendor: 'Tandoo'};

  test('values of one filter widen, different filters narrow', async () => {
    const one = await list([brisko]);
    const two = await list([brisko, tandoo]);
    // Two vendors are joined by or, while size and availability each narrow the result further.
    const narrow = await list([brisko, tandoo, {variantOption: {name: 'Size', value: '3 kg'}}, {available: true}]);
    expect(two.products.length).toBeGreaterThan(one.products.length);
    expect(narrow.products.length).toBeLessThan(two.products.length);
    for (const {variants} of narrow.products) {
      // One and the same variant has to match both: a product whose 3 kg bag is sold out must not
      // get in because a smaller one is for sale.
      expect(variants.nodes).toContainEqual({availableForSale: true, title: expect.stringContaining('3 kg')});
    }
  });

  test('a choice lowers the counts of the others, not its own', async () => {
    const all = await list([]);
    const chosen = await list([brisko]);
    // Choosing Brisko leaves Tandoo's count as it was, because the vendor counts disregard the
    // vendor choice and so tell what adding Tandoo would bring.
    expect(chosen.value('filter.p.vendor.tandoo').count).toBe(all.value('filter.p.vendor.tandoo').count);
    // The type is another filter, so its count falls from 26 to the number of products left.
    expect(chosen.value('filter.p.product_type.food').count).toBe(chosen.products.length);
    expect(all.value('filter.p.product_type.food').count).toBe(26);
  });

  test('every value finds as many products as it promises', async () => {
    const {value} = await list([]);
    for (const id of [
      'filter.v.availability.1',
      'filter.p.vendor.brisko',
      'filter.v.option.size.3-kg',
      'filter.p.m.custom.pet_type.dog',
    ]) {
      const {count, input} = value(id);
      // The input is JSON that can be sent back as a filter just as it is. The id stands in the
      // comparison so that a failure tells which filter broke its promise.
      expect([id, (await list([JSON.parse(input)])).products.length]).toEqual([id, count]);
    }
    expect(value('filter.v.price').input).toMatch(/^\{"price":\{"min":0,"max":\d+\.\d+\}\}$/);
  });
});

// The ranks turn each order into an ascending one: with reverse the price is negated, so 300, 200
// becomes -300, -200. Titles have no function and are ranked by themselves.
test.each([
  ['PRICE', false, (node: {price: number}) => node.price],
  ['PRICE', true, (node: {price: number}) => -node.price],
  ['TITLE', false, undefined],
])('sorted by %s, reverse %s', async (sortKey, reverse, rank) => {
  const {collection} = await ask(
    `query($k:ProductCollectionSortKeys,$r:Boolean){collection(handle:"all"){products(first:250,sortKey:$k,reverse:$r){
      nodes{title priceRange{minVariantPrice{amount}}}}}}`,
    {k: sortKey, r: reverse},
  );
  const nodes = collection.products.nodes.map((node: {title: string; priceRange: {minVariantPrice: {amount: string}}}) => ({
    title: node.title,
    price: Number(node.priceRange.minVariantPrice.amount),
  }));
  const ranks = nodes.map(rank ?? (({title}: {title: string}) => title));
  // Compares titles without regard to case and reads digits as numbers, so that 3 kg comes before
  // 10 kg.
  const sorted = [...ranks].sort((one, other) =>
    typeof one === 'string' ? one.localeCompare(other, 'en', {numeric: true, sensitivity: 'base'}) : one - other,
  );
  expect(ranks).toEqual(sorted);
});

describe('search', () => {
  // The second argument is pasted into the argument list and must therefore begin with a comma.
  const search = (query: string, more = '') =>
    ask(`query($q:String!){search(query:$q,first:250${more}){totalCount nodes{... on Product{handle availableForSale}}}}`, {
      q: query,
    }).then((data) => data.search);

  // Covers letter case, a word cut short, quoted phrases, fields such as tag and vendor, and AND
  // and OR. Words side by side must both fit: gift mouse finds nothing.
  test.each([
    ['kibble', 23],
    ['KIBB', 23],
    ['collar', 0],
    ['kibb dry', 0],
    ['tag:dry-food', 23],
    ['tag:"Veterinary Diet"', 1],
    ['kibble AND vendor:nothing', 0],
    ['collar OR tag:dry-food', 23],
    ['"chicken kibble" vendor:Brisko', 1],
    ['gift mouse', 0],
  ])('%s finds %i', async (query, count) => {
    const {totalCount, nodes} = await search(query);
    // Both counts must agree, as a page of 250 has room for all the hits.
    expect([totalCount, nodes.length]).toEqual([count, count]);
  });

  test('what is sold out comes last', async () => {
    const {nodes} = await search('toys', ',sortKey:PRICE');
    const forSale = nodes.map(({availableForSale}: {availableForSale: boolean}) => availableForSale);
    // Makes sure that something sold out is among the hits; without it the check of the order
    // would prove nothing.
    expect(forSale).toContain(false);
    // True counts as 1 and goes first, so this holds only if no product for sale comes after a
    // sold-out one, despite the sorting by price.
    expect(forSale).toEqual([...forSale].sort((one, other) => Number(other) - Number(one)));
  });

  test('suggests at most ten things while typing, nothing for blanks', async () => {
    const suggest = (query: string) =>
      ask('query($q:String!){predictiveSearch(query:$q){queries{text styledText} collections{handle} products{handle}}}', {
        q: query,
      }).then((data) => data.predictiveSearch);
    // The second word is only begun, and its one letter already leads to the food collections.
    const {queries, collections, products} = await suggest('dog f');
    expect(collections).toEqual([{handle: 'dog-food'}, {handle: 'dry-dog-food'}]);
    // The limit holds for the three lists together, not for each.
    expect(queries.length + collections.length + products.length).toBeLessThanOrEqual(10);
    expect((await suggest('kib')).queries).toContainEqual({text: 'kibble', styledText: '<mark>kib</mark>ble'});
    // Blanks give empty lists rather than an error or the whole catalogue.
    expect(await suggest('  ')).toEqual({queries: [], collections: [], products: []});
  });

  test('recommends the same pet and type first, never the product itself', async () => {
    const {productRecommendations: found} = await ask(
      '{productRecommendations(productId:"gid://shopify/Product/1001"){id productType tags}}',
    );
    expect(found).toHaveLength(10);
    // Product 1001 sets the measure: the first suggestion has to be food for dogs as well.
    expect(found[0]).toMatchObject({productType: 'Food', tags: expect.arrayContaining(['dog'])});
    expect(found.map(({id}: {id: string}) => id)).not.toContain('gid://shopify/Product/1001');
  });
});

test('content: newest articles first, bundles with their products, one redirect', async () => {
  const data = await ask(`{
    blog(handle:"pet-care"){articles(first:100,reverse:true){nodes{publishedAt}}}
    metaobjects(type:"product_bundle",first:10){pageInfo{hasNextPage}
      nodes{products:field(key:"bundled_products"){references(first:20){nodes{... on Product{id}}}}
        media:field(key:"media"){references(first:20){nodes{... on MediaImage{image{url}}}}}}}
    urlRedirects(query:"/sale",first:10){edges{node{path target}}}}`);
  const dates = data.blog.articles.nodes.map(({publishedAt}: {publishedAt: string}) => publishedAt);
  expect(dates).toHaveLength(12);
  // Compared as text, which puts ISO dates in order of time. The copy keeps sort from rearranging
  // the dates under test.
  expect(dates).toEqual([...dates].sort().reverse());
  // There are more bundles than the 10 asked for.
  expect(data.metaobjects.pageInfo.hasNextPage).toBe(true);
  expect(data.metaobjects.nodes[0].products.references.nodes[0].id).toMatch(/^gid:/);
  expect(data.metaobjects.nodes[0].media.references.nodes[0].image.url).toMatch(/^http/);
  expect(data.urlRedirects.edges).toEqual([{node: {path: '/sale', target: '/collections/deals'}}]);
});
