/*
 * Draws the trail of an opened menu as a row of back buttons and leaves the navigation to the
 * caller, which gets the pressed step and its place. The text of a step is its own title, else the
 * title or text among its attributes; "Main menu" has only the last of these.
 */
import type {Action, OnAction} from '#/corvana-core/types';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {useDarkPageText} from '#/corvana-screens/styles/block-colors';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {StyleSheet, View} from '#/platform/views';
import {AppTouchable} from '../primitives/app-touchable';
import {CorvanaText} from '../primitives/corvana-text';
import type {Crumb} from './use-menu-items';

interface BreadCrumbsProps {
  /**
   * This action belongs to the whole trail: every step hands the same one to the press helper,
   * along with its own `onPress`.
   */
  attributes: {items?: Crumb[]; corvanaAction?: Action};
  /**
   * `index` counts from 0 at the first level: in Main menu, Dogs, Food a press on Dogs gives 1.
   */
  onPress?(crumb: Crumb, index: number): void;
  onAction?: OnAction;
}

/** The way from the first level of a menu to the one that is shown; each step leads back. */
export function BreadCrumbs({attributes, onPress, onAction}: BreadCrumbsProps) {
  const {items = []} = attributes;
  const color = useDarkPageText() ?? '#707070';
  // The trail always holds the first level, so a single step means that there is nowhere to go
  // back to.
  if (items.length < 2) return null;
  return (
    <View style={styles.crumbs}>
      {items.map((crumb, index) => (
        <AppTouchable
          key={index}
          onPress={actionOnPressHelper({attributes, onAction, onPress: () => onPress?.(crumb, index)})}
          style={styles.crumb}
        >
          <Chevron back size={18} color={color} />
          <CorvanaText fontColor={color}>
            {crumb.title || textOf(crumb.attributes?.title) || textOf(crumb.attributes?.text)}
          </CorvanaText>
        </AppTouchable>
      ))}
    </View>
  );
}

/**
 * A long trail wraps onto further lines and does not scroll.
 */
const styles = StyleSheet.create({
  crumbs: {flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 6},
  crumb: {flexDirection: 'row', alignItems: 'center', gap: 2, paddingVertical: 12, paddingEnd: 8},
});
