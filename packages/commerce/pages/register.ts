/*
 * Brings the registrations of the shop's pages together in one call: icons, pages, their defaults,
 * the transforms of data and the reusable blocks.
 */
import {registerPageDefaults} from './complete-page';
import {registerReusableBlocks} from './reusable-blocks';
import {registerCommercePages} from './table';
import {registerToolBarIcons} from './toolbar-icons';
import {registerTransforms} from './transforms';

/** The icons first: the pages list them. */
export function registerPages(): void {
  registerToolBarIcons();
  registerCommercePages();
  registerPageDefaults();
  registerTransforms();
  registerReusableBlocks();
}
