/*
 * Sets up the home page as a frame: a few blocks of its own and, below them, tabs that name their
 * pages by id.
 */
import {block, page} from '../../samples/sample';
import {labels, picture} from './parts';

/**
 * The label serves as text, action title and analytics name at once.
 */
const tab = (label: string, pageId: string, more: Record<string, unknown>) =>
  block('velmora/tab-item', {label, pageId, corvanaAction: {title: label}, ...labels('Pet tabs', label), ...more});

/**
 * "All" is marked by isAll and has no picture, while the others bring one. The page ids must match
 * existing pages, such as home-all.
 */
const petTabs = block(
  'velmora/tab-bar',
  {
    grad_color1: '#EF6C00',
    grad_color2: '#F58A2E',
    inactive_border_color: '#F0DCCB',
    inactive_background_color: '#FFF8F1',
    image_backgroundcolor: '#FFEDDE',
    tile_alignment: 'space-between',
    tabBarWidth: false,
    spaceBetweenTiles: 3,
    txt_size: 14,
  },
  [
    tab('All', 'home-all', {isAll: true}),
    tab('Dogs', 'home-dogs', {image: picture('face-max')}),
    tab('Cats', 'home-cats', {image: picture('face-bella')}),
  ],
);

export const home = page(
  'home',
  'Home',
  [
    // Nothing else resumes a payment that the end of the app has interrupted.
    block('theme-velmora/payment-status-check'),
    block('theme-velmora/in-app-update'),
    block('theme-velmora/header-search'),
    petTabs,
  ],
  {attributes: {renderType: 'normal', rootContainerStyle: {flex: 1}, contentContainerStyle: {flex: 1}}},
);
