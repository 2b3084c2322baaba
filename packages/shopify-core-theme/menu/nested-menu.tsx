import {useSurface} from '#/corvana-ui/atoms/surface';
import {DrawerItem} from '#/corvana-ui/menu/drawer-item';
import {MenuItem, type MenuProps, type MenuRowProps} from '#/corvana-ui/menu/menu-item';
import {entryAction, isHeading, titleFace} from './entries';

/** On a group with a page of its own the title opens that page, and the rest of the row the group. */
function Row({node, clientId, onPress, onRun}: MenuRowProps) {
  const {ink} = useSurface();
  const hasOwnPage = !isHeading(node) && node.action && node.action.type !== 'NO_ACTION';
  const title = {...titleFace(node), color: node.fontColor || ink('#212121'), onPress: hasOwnPage ? onRun : undefined};
  return <DrawerItem node={node} clientId={clientId} onPress={onPress} title={title} />;
}

export function NestedMenu(props: MenuProps) {
  return <MenuItem {...props} Row={Row} actionOf={entryAction} />;
}
