import {useMemo} from 'react';
import {asList} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {isRtl} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {ScrollView, StyleSheet} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {Layout} from '../atoms/layout';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';
import {DrawerItem} from './drawer-item';
import {type DrawerMenuNode, leafAction, reportCategoryClick, topLevelOf} from './menu-nodes';
import {useMenuLevels} from './use-menu-levels';

/** The side menu, one level at a time. A leaf runs its action, closes the drawer and leaves the menu at its top. */
export function MenuItem({
  attributes: {items},
  onAction,
  clientId,
}: Pick<BlockViewProps<{items?: unknown}>, 'attributes' | 'onAction' | 'clientId'>) {
  const {level, open, back, reset} = useMenuLevels(useMemo(() => topLevelOf(items), [items]));
  if (!items) return <Layout loading />;

  const press = (node: DrawerMenuNode) => {
    reportCategoryClick(node);
    if (node.type === 'title') return;
    const children = asList<DrawerMenuNode>(node.nodes);
    if (children.length) return open({nodes: children, title: node.title ?? ''});
    const action = leafAction(node);
    if (!action) return;
    onAction(action);
    onAction({action: 'TOGGLE_DRAWER'});
    reset();
  };
  return (
    <ScrollView>
      {level.title ? <ListHeader title={level.title} onPress={back} /> : null}
      {level.nodes.map((node, place) => (
        <DrawerItem key={place} node={node} clientId={clientId} onPress={() => press(node)} />
      ))}
    </ScrollView>
  );
}

function ListHeader({title, onPress}: {title: string; onPress(): void}) {
  const color = useSurface().ink('#4F4F4F');
  return (
    <AppTouchable onPress={onPress} style={styles.back}>
      <Icon name={isRtl() ? 'arrow-right' : 'arrow-left'} size={18} color={color} />
      <ThemeText size="md" color={color} numberOfLines={1}>
        {title}
      </ThemeText>
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  back: {minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12},
});
