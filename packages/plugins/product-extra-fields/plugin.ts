import {addFilter} from '#/corvana-core/hooks/hooks';
import {asList, literalBlock} from '#/corvana-core/templates/values';
import type {Block, PluginDefinition, PluginEntry} from '#/corvana-core/types';

interface ProductExtraField {
  block_title?: string;
  data?: unknown;
  /** Anything but "accordion" is a text block. */
  ui_type?: string;
  html?: boolean;
  /** The editor's field has one line, so a backslash and an "n" stand for a line break unless this is on. */
  disableNextLineSplitting?: boolean;
}

function sectionOf({block_title, data, ui_type, html, disableNextLineSplitting}: ProductExtraField): Block {
  const title = block_title || '';
  const content = disableNextLineSplitting ? data : String(data ?? '').replaceAll('\\n', '\n');
  return ui_type === 'accordion'
    ? literalBlock('corvana/accordion', {title, type: html ? 'html' : 'text', data: content})
    : literalBlock('corvana/text-block', {blockTitle: title, content});
}

function populateProductExtraFields({settings}: Pick<PluginEntry, 'settings'>): void {
  const sections = asList<ProductExtraField>(settings?.pdp_extra_fields).map(sectionOf);
  addFilter('corvana-slot-blocks', 'product-extra-fields-', (given: Block[] | undefined, {key}: {key?: string}) =>
    key === 'product_extra_fields' && sections.length > 0 ? sections : given,
  );
}

/** Sections that are the same for all products, under the description. */
export const productExtraFieldsPlugin: PluginDefinition = {
  id: 'product-extra-fields',
  name: 'Product Extra Fields',
  activate: populateProductExtraFields,
};
