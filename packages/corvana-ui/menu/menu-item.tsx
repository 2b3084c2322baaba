import {type ComponentType, useMemo} from 'react';
import {asList} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {ScrollView, StyleSheet} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {Arrow} from '../atoms/chevron';
import {useSurface} from '../atoms/surface';
import {type TextLook, ThemeText} from '../atoms/theme-text';
import {DrawerItem, type DrawerItemProps} from './drawer-item';
import {type DrawerMenuNode, leafAction, reportCategoryClick, topLevelOf} from './menu-nodes';
import {MissingMenu} from './missing-menu';
import {useMenuLevels} from './use-menu-levels';

export type MenuProps = Pick<BlockViewProps<{items?: unknown}>, 'attributes' | 'onAction' | 'clientId'>;

/** `onRun` runs the entry as a leaf, whatever lies below it. */
export type MenuRowProps = Pick<DrawerItemProps, 'node' | 'clientId' | 'onPress'> & {onRun(): void};

/** What the menu of a theme or of the kit does in a way of its own. */
interface OwnWays {
  Row?: ComponentType<MenuRowProps>;
  actionOf?: typeof leafAction;
  /** What the level that an entry opens is called, and how that is written. */
  titleOf?(node: DrawerMenuNode): string | undefined;
  backLook?: TextLook;
}

/** The side menu, one level at a time. A leaf runs its action, closes the drawer and leaves the menu at its top. */
export function MenuItem({
  attributes: {items},
  onAction,
  clientId,
  Row = DrawerItem,
  actionOf = leafAction,
  titleOf = (node) => node.title,
  backLook,
}: MenuProps & OwnWays) {
  const {level, open, back, reset} = useMenuLevels(useMemo(() => topLevelOf(items), [items]));
  if (!items) return <MissingMenu onAction={onAction} />;

  const run = (node: DrawerMenuNode) => {
    const action = actionOf(node);
    if (!action) return;
    onAction(action);
    onAction({action: 'TOGGLE_DRAWER'});
    reset();
  };
  const press = (node: DrawerMenuNode) => {
    reportCategoryClick(node);
    if (node.type === 'title') return;
    const children = asList<DrawerMenuNode>(node.nodes);
    if (children.length) return open({nodes: children, title: titleOf(node) ?? ''});
    run(node);
  };
  return (
    <ScrollView>
      {level.title ? <ListHeader title={level.title} onPress={back} look={backLook} /> : null}
      {level.nodes.map((node, place) => (
        <Row key={place} node={node} clientId={clientId} onPress={() => press(node)} onRun={() => run(node)} />
      ))}
    </ScrollView>
  );
}

function ListHeader({title, onPress, look}: {title: string; onPress(): void; look?: TextLook}) {
  const color = useSurface().ink('#4F4F4F');
  return (
    <AppTouchable onPress={onPress} style={styles.back}>
      <Arrow back size={18} color={color} />
      <ThemeText size="md" color={color} numberOfLines={1} {...look} style={[styles.backTitle, look?.style]}>
        {title}
      </ThemeText>
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  backTitle: {flexShrink: 1},
  back: {minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12},
});
