import {showcasePages} from '../project/samples/showcase';
import type {Switch} from './switch';

export const extraSwitches: Record<string, Switch> = {
  'account-extras': {
    shows: 'Rows that plugins add to the account, to an open order and to App Settings; own wording of some texts.',
    on: ['default-theme'],
    apply({plugin}) {
      plugin('orderify');
      plugin('corvana-language-parser');
    },
  },
  showcase: {
    shows: 'Blocks and actions of plugins that no page of this shop uses: the row "Plugin samples" of Samples.',
    apply({plugin, page}) {
      plugin('product-bundles');
      plugin('curated-combinations');

      for (const sample of showcasePages) page(sample.inAppPageId, sample);
    },
  },
};
