/*
 * Registers one page, built from plain data, when the plugin is activated. Its layout block holds
 * a phone input and a text whose template reads `pageState._formData.phone`. The last part of that
 * path matches the input's `name`, so the two have to change together.
 */
import {pages} from '#/corvana-core/registry/pages';
import type {InAppPageDefinition, PluginDefinition} from '#/corvana-core/types';

/**
 * The shorthand at registration uses this constant's name as the page's key, so renaming it alone
 * would part the key from `id`.
 */
const FormList: InAppPageDefinition = {
  id: 'FormList',
  status: 'active',
  title: 'FormList',
  attributes: {renderType: 'normal', contentContainerStyle: {flex: 1}, rootContainerStyle: {flex: 1}},
  blocks: [
    {
      name: 'corvana/layout',
      clientId: 'form',
      attributes: {style: {paddingHorizontal: 12}},
      innerBlocks: [
        {
          name: 'corvana/floating-label-input',
          clientId: 'form-phone',
          attributes: {
            label: 'Mobile Number',
            name: 'phone',
            status: 'grey',
            caption: 'In case we need to contact you about your order',
            type: 'number',
            defaultValue: '9000000000',
          },
        },
        {name: 'corvana/text', clientId: 'form-echo', attributes: {content: '{{pageState._formData.phone}}'}},
      ],
    },
  ],
};

/** A page that shows how a field and the blocks beside it work together. */
export const platformDemoPlugin: PluginDefinition = {
  id: 'corvana-platform-demo',
  name: 'Corvana-platform-demo',
  activate: () => pages.registerPages({FormList}),
};
