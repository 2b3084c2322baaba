/** Who made, imported and sells a product, as the law wants it shown. */
import type {ProductNode} from '#/commerce/types';

/**
 * The order here is the order on the page. Each pair holds the label shown and the key read from
 * the product. An entry more or less changes the count of six that manufacturerParts promises: the
 * SKU, these four and the sellers.
 */
const FIELDS = [
  ['Country of Origin', 'global_country_of_origin'],
  ['Name & Address of Manufacturer', 'global_manufactured_by'],
  ['Imported by', 'global_imported_by'],
  ['Marketed by', 'global_marketed_by'],
] as const;

const INVOICE_NOTE = '<i style="color: #727272; font-size: 12px">*The final seller will be mentioned in the invoice</i>';

type Product = Partial<ProductNode> | undefined;

/**
 * A missing product, a missing metafield and one that is null all end as undefined.
 */
const metafieldText = (product: Product, alias: string) => (product?.[alias] as {value?: string} | null | undefined)?.value;

/**
 * An empty value drops the label too, so no label stands without its text.
 */
const fieldPart = (label: string, value: string | null | undefined) => (value ? `<strong>${label}: </strong>${value}<br>` : '');

function sellersPart(json: string | undefined): string {
  if (!json) return '';
  try {
    // Each seller is a list with the name first. The cut to two details comes before the filter,
    // so an empty detail still uses up a place: ["A", "B", "", "D"] gives a bold A, then B, and D
    // is dropped.
    const sellers = (JSON.parse(json) as string[][]).map(([name, ...details]) =>
      [`<strong><b>${name}</b></strong>`, ...details.slice(0, 2).filter(Boolean)].join(', '),
    );
    return `<br><strong><b>Sold by </b></strong>:</br>${sellers.join('<br>OR<br>')}<br>\n${INVOICE_NOTE}`;
  } catch (error) {
    // Text that is not JSON and JSON of another shape, such as an object without map, both end
    // here. The sellers' piece is then empty and the other five still show.
    console.error('Error parsing custom_sold_by:', error);
    return '';
  }
}

/** Always six pieces of HTML; what the product does not tell is empty. */
export const manufacturerParts = (product: Product, sku: string | null | undefined): string[] => [
  fieldPart('SKU', sku),
  ...FIELDS.map(([label, alias]) => fieldPart(label, metafieldText(product, alias))),
  sellersPart(metafieldText(product, 'custom_sold_by')),
];

/** With empty lines between the pieces. */
export const manufacturerHtml = (product: Product, sku: string | null | undefined): string =>
  ['', ...manufacturerParts(product, sku), ''].join('\n').replace(/\n/g, '<br />');
