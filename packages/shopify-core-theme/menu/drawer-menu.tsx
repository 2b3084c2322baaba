import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {MenuProps} from '#/corvana-ui/menu/menu-item';
import {CollapsibleMenu} from './collapsible-menu';
import {NestedMenu} from './nested-menu';

/** The drawer's menu, in the design that the shop has chosen. */
export function DrawerMenuBlock(props: MenuProps) {
  return applyFilters<unknown>('nav-menu-type', 'type-1') === 'collapsible' ? (
    <CollapsibleMenu {...props} />
  ) : (
    <NestedMenu {...props} />
  );
}
