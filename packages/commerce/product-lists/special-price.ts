import {applyFilters} from '#/corvana-core/hooks/hooks';
import {templatesWith} from '#/corvana-core/templates/values';
import type {AnyRecord} from '#/corvana-core/types';

/** The attributes of a list's tiles, with the special price of a plugin: that is a template, evaluated for each tile. */
export const tileTemplatesWith = (templates: AnyRecord, {specialPrice: _, ...finished}: AnyRecord): AnyRecord =>
  templatesWith({...templates, specialPrice: applyFilters('product-list-special-price', false)}, finished);
