/*
 * Shows one level of a nested menu at a time, with the trail above it. `useMenuItems` owns the
 * level and the trail, and the entries change them through the callbacks passed down. An entry can
 * unfold its children in place, open them as a level, or act as a leaf, and whichever it is, its
 * action runs as well if it has one.
 */
import {useState} from 'react';
import type {Block, BlockViewProps, OnAction} from '#/corvana-core/types';
import {listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {useDarkPageText} from '#/corvana-screens/styles/block-colors';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {type ActionBarAttributes, MenuRow} from '../rows/action-bar';
import {BreadCrumbs} from './bread-crumbs';
import {useMenuItems} from './use-menu-items';

/** An expandable entry shows its children below itself instead of opening a level. */
type EntryAttributes = ActionBarAttributes & {expandable?: boolean};

const attributesOf = (entry: Block) => (entry.attributes ?? {}) as EntryAttributes;

/** A nested menu whose entries are the block's inner blocks. */
export function SubMenu({innerBlocks, onAction}: Pick<BlockViewProps, 'innerBlocks' | 'onAction'>) {
  // The keys below include the length of the trail, so an entry at the same place on another level
  // is mounted anew and does not inherit the open state of the one before.
  const {items, breadCrumb, setCurrentItems, onPressBracumb, resetMenu} = useMenuItems({innerBlocks});
  return (
    <ScrollView>
      <BreadCrumbs attributes={{items: breadCrumb}} onPress={onPressBracumb} />
      {items.map((item, place) => (
        <MenuItem key={`${breadCrumb.length}-${place}`} {...{item, setCurrentItems, onAction, resetMenu}} />
      ))}
    </ScrollView>
  );
}

interface MenuItemProps {
  item: Block;
  /**
   * Opens `children` as the next level and adds `entry` to the trail.
   */
  setCurrentItems(entry: Block, children: Block[]): void;
  onAction: OnAction;
  resetMenu(): void;
}

function MenuItem({item, setCurrentItems, onAction, resetMenu}: MenuItemProps) {
  const attributes = attributesOf(item);
  const {expandable, corvanaAction} = attributes;
  const children = listedBlocks(item.innerBlocks);
  // Expandable entries start open. This is read on mount only; a later change of the attribute
  // does not open or close the entry.
  const [isExpanded, setExpanded] = useState(Boolean(expandable));
  const isOnDarkPage = Boolean(useDarkPageText());
  // The row is given no action of its own, so this handler alone runs it. Folding comes first: an
  // expandable entry never opens a level, even with children.
  const press = () => {
    if (expandable) setExpanded(!isExpanded);
    else if (children.length > 0) setCurrentItems(item, children);
    // Without an action the press ends here, so a leaf that has none also leaves the menu where it
    // is.
    if (!corvanaAction) return;
    onAction(corvanaAction);
    // Only a leaf returns to the first level; after an entry with children the level just opened
    // must stay. Children unfolded in place run their action directly and do not reset the menu.
    if (children.length === 0) resetMenu();
  };
  const rightIcon = expandable ? (isExpanded ? 'chevron-up' : 'chevron-down') : undefined;
  return (
    <View style={[styles.entry, isOnDarkPage && styles.onDarkPage]}>
      <MenuRow attributes={{...attributes, rightIcon, corvanaAction: undefined}} onPress={press} />
      {isExpanded
        ? children.map((child, place) => (
            <View key={place} style={styles.child}>
              <MenuRow attributes={attributesOf(child)} onAction={onAction} />
            </View>
          ))
        : null}
    </View>
  );
}

/**
 * `onDarkPage` is applied after `entry`, so it replaces the line's colour and keeps its width.
 */
const styles = StyleSheet.create({
  entry: {borderBottomWidth: 1, borderBottomColor: '#D8D8D8'},
  onDarkPage: {borderBottomColor: '#555555'},
  child: {marginStart: 12},
});
