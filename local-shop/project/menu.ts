/**
 * Keeps the navigation menu as one tree of English titles and bare icon names, and turns it into
 * the menu for a language and origin on request. `shelf` and `group` make the two kinds of entry
 * that repeat. `menuIn` walks the tree from the top, translating words and completing icon
 * addresses in new entries, so the shared tree stays as it is.
 */
interface Entry {
  title: string;
  icon?: string;
  /** "title" draws a heading. */
  type?: 'title';
  action?: {type: string; params: Record<string, string>};
  nodes?: Entry[];
  badge?: boolean;
  badgeText?: string;
  dotIndicator?: boolean;
  hideFor?: 'guest';
}

/**
 * `more` is spread last and could replace even the title or the action.
 */
const shelf = (title: string, handle: string, more: Partial<Entry> = {}): Entry => ({
  title,
  action: {type: 'OPEN_COLLECTION', params: {handle, collectionHandle: handle}},
  ...more,
});

const group = (title: string, icon: string, nodes: Entry[]): Entry => ({
  title,
  icon,
  action: {type: 'NO_ACTION', params: {}},
  nodes,
});

/**
 * The titles are also the keys of `arabic`, so whoever rewords one must change it there too.
 */
const entries: Entry[] = [
  {title: 'Shop', type: 'title', action: {type: 'NO_ACTION', params: {}}},
  group('Dogs', 'face-max.svg', [
    group('Food', 'category-dog-food.svg', [shelf('Dog food', 'dog-food'), shelf('Treats', 'treats')]),
    shelf('Toys', 'toys'),
    shelf('Beds', 'beds'),
  ]),
  group('Cats', 'face-bella.svg', [shelf('Cat food', 'cat-food'), shelf('Toys', 'toys')]),
  shelf("Today's deals", 'deals', {icon: 'category-treats.svg', badge: true, badgeText: 'New'}),
  shelf('Pharmacy', 'pharmacy', {icon: 'category-pharmacy.svg', dotIndicator: true}),
  {title: 'All collections', action: {type: 'OPEN_INAPP_PAGE', params: {pageId: 'CollectionList', title: 'All collections'}}},
  {title: 'My orders', action: {type: 'LIST_ORDER', params: {}}, hideFor: 'guest'},
  {title: 'About', action: {type: 'OPEN_PAGE', params: {id: 'gid://shopify/Page/6001'}}},
  {title: 'Help', action: {type: 'OPEN_INAPP_PAGE', params: {pageId: 'help'}}},
  {title: 'Samples', action: {type: 'OPEN_INAPP_PAGE', params: {pageId: 'samples'}}},
];

const arabic: Record<string, string> = {
  Shop: 'تسوّق',
  Dogs: 'كلاب',
  Cats: 'قطط',
  Food: 'طعام',
  'Dog food': 'طعام الكلاب',
  'Cat food': 'طعام القطط',
  Treats: 'مكافآت',
  Toys: 'ألعاب',
  Beds: 'أسرّة',
  "Today's deals": 'عروض اليوم',
  Pharmacy: 'صيدلية',
  'My orders': 'طلباتي',
  'All collections': 'كل المجموعات',
  About: 'من نحن',
  Help: 'مساعدة',
  Samples: 'نماذج',
  New: 'جديد',
};

/** The shop's navigation menu, three levels deep. */
export function menuIn(language: string, origin: string) {
  // Only exactly "ar" is translated. A word without a translation stays English.
  const said = (words: string) => (language === 'ar' ? (arabic[words] ?? words) : words);
  // Calls itself for the nodes, whatever their depth. The `&&` keeps a missing icon undefined;
  // without it the address would end in "undefined".
  const told = ({title, icon, badgeText, nodes, ...rest}: Entry): Entry => ({
    ...rest,
    title: said(title),
    icon: icon && `${origin}/cdn/shop/files/${icon}`,
    badgeText: badgeText && said(badgeText),
    nodes: nodes?.map(told),
  });
  return {blocks: [{data: entries.map(told)}]};
}
