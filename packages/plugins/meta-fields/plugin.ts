import {addFieldsToProduct} from '#/commerce/data-source/extra-fields';
import type {FieldTree} from '#/commerce/types';
import type {PluginDefinition} from '#/corvana-core/types';

function fieldsIn(text: unknown): FieldTree {
  if (!text) return {};
  try {
    const fields = JSON.parse(String(text));
    return typeof fields === 'object' && !Array.isArray(fields) ? fields : {};
  } catch (error) {
    console.error('The setting "product_fields" is no JSON:', error);
    return {};
  }
}

/** Has the fields that the shop has written down as a selection read of every product. */
export const metaFieldsPlugin: PluginDefinition = {
  id: 'meta-fields',
  name: 'meta-fields',
  activate: ({settings}) => addFieldsToProduct({fields: {...fieldsIn(settings?.product_fields), tags: true}}),
};
