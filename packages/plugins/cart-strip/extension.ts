/** What the two extensions that offer a row of products in the cart have in common. */
import {isExactlyTrue} from '#/corvana-core/settings/readings';
import type {NamedBlockType, PluginDefinition} from '#/corvana-core/types';
import type {TextStyle} from '#/platform/views';
import {editPage} from '../edit-page';
import {insertBehind, plainBlock} from '../place-block';
import type {settingsHolder} from '../settings-holder';

/**
 * Each extension has a holder of its own for these. The position may be a number or a text and is
 * passed on as it comes.
 */
export interface CartProductStripSettings {
  block_position: number | string;
  hide_block_on_cart: boolean;
  hide_block_title: boolean;
  blockTitle: string;
  blockTitleStyle: TextStyle;
}

type Holder = ReturnType<typeof settingsHolder<CartProductStripSettings>>;

export function cartStripExtension(id: string, block: NamedBlockType, {setSettings, getSettings}: Holder): PluginDefinition {
  return {
    id,
    activate(entry) {
      // Comes first because the lines below read the settings back through the holder.
      setSettings(entry.settings);
      console.log(`${id} activated with config`, entry);
      const {hide_block_on_cart, block_position} = getSettings();
      // The settings are kept and the block stays registered even then; only its place on the cart
      // page is left out.
      if (isExactlyTrue(hide_block_on_cart)) return;
      editPage('cartPageCheckout', id, (page) => insertBehind(page, block_position, 4, plainBlock(block.name)));
    },
    blocks: [block],
  };
}
