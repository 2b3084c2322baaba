/** Blocks that the theme puts on pages which the shop's owner lays out. */
import {editStickyFooter, findBlockIndex, insertBlock} from '#/corvana-core/pages/edit-blocks';
import type {AnyRecord, Block, InAppPageDefinition} from '#/corvana-core/types';

const VIEW_CART_PAGES = [
  '7skWpVYkTN',
  'rpimECKaac',
  'searchPage',
  'homec2HvPaEGlVgSI5jgr4K5jz0WRWlr3E205xQIEzJSnZwLT6u1YTkPFV3iLA3QGRblUWrUUJ',
  'homec2HvPaEGlVgSI5jgr4K5jz0WRWlr3E205xQIEzJSnZwLT6u1YTkPFV3iLA3QGRblUWrUUJF9uaZBJMbh',
  'productList',
  'productDetail',
];
const PINCODE_PAGES = ['home', 'homePGATL1XvMvI7vdb03o4OqElSb6YEho', 'consultavet'];
const GAME_BUTTON = 'game-floating-button';

const footerBlock = (name: string, attributes: AnyRecord, clientId = name): Block => ({
  name: `theme-velmora/${name}`,
  clientId,
  attributes,
});

const viewCart = () => footerBlock('view-cart', {title: 'ViewCart'});

const homeFooter = () => [
  viewCart(),
  footerBlock('one-rupee-store', {pageName: 'home'}),
  footerBlock('reward-modal', {title: 'RewardModal'}),
  footerBlock('order-tile-component', {title: 'OrderTileComponent'}),
  footerBlock('game-button', {title: 'Game'}, GAME_BUTTON),
];

export function injectStickyFooter(page: InAppPageDefinition, {pageId}: {pageId: string}): InAppPageDefinition {
  if (pageId === 'home') {
    editStickyFooter(page, (blocks) => {
      if (findBlockIndex(blocks, GAME_BUTTON) < 0) blocks.unshift(...homeFooter());
    });
  }
  if (VIEW_CART_PAGES.includes(pageId)) editStickyFooter(page, (blocks) => insertBlock(blocks, {at: 0}, viewCart()));
  return page;
}

export function injectPincode(page: InAppPageDefinition, {pageId}: {pageId: string}): InAppPageDefinition {
  if (!PINCODE_PAGES.includes(pageId)) return page;
  page.blocks ??= [];
  insertBlock(page.blocks, {at: 0}, {name: 'theme-velmora/enter-pincode-block', attributes: {}});
  return page;
}
