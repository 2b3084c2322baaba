/*
 * Draws the drawer's menu as a top level whose groups unfold in place. CollapsibleMenu leaves out
 * the entries hidden from the current visitor, and each Entry keeps its own open state, so several
 * groups can be open at once. A tap on a group only opens or closes it; a tap on a child or on an
 * entry without children goes to run, which reports it, sends its action and then toggles the
 * drawer.
 */
import {useState} from 'react';
import {useUser} from '#/corvana-core/state/user';
import {asList} from '#/corvana-core/templates/values';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {DrawerItem, type DrawerItemProps} from '#/corvana-ui/menu/drawer-item';
import type {MenuProps} from '#/corvana-ui/menu/menu-item';
import {reportCategoryClick, topLevelOf} from '#/corvana-ui/menu/menu-nodes';
import {MissingMenu} from '#/corvana-ui/menu/missing-menu';
import {Icon} from '#/platform/icons';
import {animateNextLayout, ScrollView, StyleSheet, View} from '#/platform/views';
import {type DrawerMenuItem, entryAction, isHeading, titleFace} from './entries';

/**
 * An entry's own fontColor wins over the grey of a heading. Title and style follow the spread, so
 * they replace what the caller passes under those names.
 */
function Row({end = null, ...props}: DrawerItemProps) {
  const {node} = props;
  const {ink, line} = useSurface();
  const color = node.fontColor || (isHeading(node) ? '#A9AEB7' : ink('#1B1B1B'));
  const lines = {borderTopWidth: 0, borderBottomWidth: isHeading(node) ? 0 : 1, borderBottomColor: line()};
  return <DrawerItem {...props} title={{...titleFace(node), color}} end={end} style={lines} />;
}

/** A child has no stand-in for a badge's text or a dot's looks. */
const withOwnMarks = (child: DrawerMenuItem): DrawerMenuItem => ({
  ...child,
  badge: child.badge && Boolean(child.badgeText),
  dotIndicator: child.dotIndicator && Boolean(child.dotSize && child.dotIndicatorColor),
});

function Entry({entry, clientId, onRun}: {entry: DrawerMenuItem; clientId?: string; onRun(entry: DrawerMenuItem): void}) {
  const {ink} = useSurface();
  const [isOpen, setOpen] = useState(false);
  const children = asList<DrawerMenuItem>(entry.nodes);
  const isGroup = children.length > 0;

  // A group's own action is not run from here. The animation is requested before the state changes
  // because it applies to the next layout.
  function press() {
    if (!isGroup) return onRun(entry);
    animateNextLayout();
    setOpen(!isOpen);
  }

  const sign = isGroup ? <Icon name={isOpen ? 'minus' : 'plus'} size={18} color={ink('#4F4F4F')} /> : null;
  return (
    <>
      <Row node={entry} clientId={clientId} onPress={press} end={sign} isOpen={isGroup ? isOpen : undefined} />
      {isOpen && (
        <View style={styles.children}>
          {children.map((child, place) => (
            <Row key={place} node={withOwnMarks(child)} iconSize={20} onPress={() => onRun(child)} />
          ))}
        </View>
      )}
    </>
  );
}

/** The top level, whose groups open in place. It shows two levels and no more. */
export function CollapsibleMenu({attributes: {items}, onAction, clientId}: MenuProps) {
  // This is the audience the visitor belongs to, so an entry with hideFor 'user' disappears on
  // sign-in and one with 'guest' appears.
  const hidden = useUser().isLoggedin ? 'user' : 'guest';
  if (!items) return <MissingMenu onAction={onAction} />;

  // A heading or an entry without an action does nothing and leaves the drawer open.
  function run(entry: DrawerMenuItem): void {
    const action = entryAction(entry);
    if (!action || isHeading(entry)) return;
    // Whatever lies below an entry that is run is never shown here.
    reportCategoryClick({...entry, nodes: undefined});
    onAction(action);
    onAction({action: 'TOGGLE_DRAWER'});
  }

  // An entry that is left out still uses up its place, so the keys of the others do not shift and
  // an open group stays open through a sign-in.
  return (
    <ScrollView>
      {topLevelOf<DrawerMenuItem>(items).map(
        (entry, place) => entry.hideFor !== hidden && <Entry key={place} entry={entry} clientId={clientId} onRun={run} />,
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({children: {paddingStart: 16}});
