import {addFieldsToProduct, type MetafieldName, metafieldAlias, metafieldSelection} from '#/commerce/data-source/extra-fields';
import type {FieldTree} from '#/commerce/types';
import {asList} from '#/corvana-core/templates/values';
import type {PluginDefinition} from '#/corvana-core/types';

const picture = {__on: [{__typeName: 'MediaImage', id: true, alt: true, image: {url: true, altText: true}}]};

/** The products that are other colours of this one, each with its swatch. */
function colourProducts(): FieldTree {
  const swatch = metafieldSelection({namespace: 'custom', key: 'variant_color_image'}, {reference: picture});
  const node = {__on: [{__typeName: 'Product', id: true, title: true, custom_variant_color_image: swatch}]};
  return {references: {__args: {first: 250}, edges: {node}}};
}

/** Has the metafields that the shop names read of every product. */
export const metaFieldsV2Plugin: PluginDefinition = {
  id: 'meta-fields-v2',
  name: 'Meta-fields-v2',
  activate({settings}) {
    const aliases = asList<MetafieldName>(settings?.PRODUCT).map((name) => [
      metafieldAlias(name),
      metafieldSelection(name, name.key === 'variant_color_products' ? colourProducts() : undefined),
    ]);
    addFieldsToProduct({fields: {...Object.fromEntries(aliases), tags: true}});
  },
};
