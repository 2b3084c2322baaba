/*
 * Connects the size chart settings to the app on activation. It first has the chart's metafield
 * added to the product queries, if that type is chosen, and then answers two filters: one for the
 * chart's address, one for the option names.
 */
import {addFieldsToProduct, metafieldSelection} from '#/commerce/data-source/extra-fields';
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {PluginDefinition} from '#/corvana-core/types';
import {type ChartedProduct, type SizeChartSettings, sizeChartAddress} from './chart-address';

function askForChartPicture({type, attributes}: SizeChartSettings['custom_static_size_chart'] = {}): void {
  const {chart_metafield_key: key, chart_metafield_namespace: namespace} = attributes ?? {};
  // The store would refuse every product query for a metafield without a key.
  if (type !== 'size_chart_metafield' || !key) return;
  const reference = {__on: [{__typeName: 'MediaImage', image: {url: true}}]};
  // The field's name must stay custom_size_chart, because sizeChartAddress reads the picture from
  // the product under that name.
  addFieldsToProduct({fields: {custom_size_chart: metafieldSelection({key, namespace: namespace ?? ''}, {reference})}});
}

/** Where a product's size chart is found, and beside which options it is offered. */
export const sizeChartPlugin: PluginDefinition = {
  id: 'custom-size-chart',
  name: 'Custom-size-chart',
  activate(entry) {
    const settings: SizeChartSettings = entry.settings ?? {};
    // A default parameter replaces only undefined, so a null setting is turned into undefined
    // before it is destructured.
    askForChartPicture(settings.custom_static_size_chart ?? undefined);
    addFilter(
      'custom-size-chart-url',
      'custom-url-backend',
      (url: string | null, {product}: {product?: {node?: ChartedProduct}} = {}) => sizeChartAddress(settings, url, product?.node),
    );
    addFilter(
      'custom-size-chart-variation',
      'custom-url-backend',
      (names: unknown) => settings.size_chart_variation_names || names,
    );
  },
};
