/*
 * Draws a head with a title and an icon and, while open, a body below it. Left to itself it keeps
 * the fold in its own state and switches it at each press; given `onPress`, it leaves presses to
 * the caller, who opens it through `active`. The body is mounted only while open, so whatever
 * state its blocks keep in their components is lost on folding.
 */
import {type ReactNode, useState} from 'react';
import {isEmpty} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import type {Block, OnAction} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {animateNextLayout, Spinner, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {NestedPage} from '../atoms/nested-page';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';

export interface AccordionAttributes {
  title?: ReactNode;
  data?: ReactNode;
  /** "html" draws a text in `data` with its markup. */
  type?: string;
  /** For closed, and for open. */
  icons?: string[];
  /**
   * A spinner takes the place of the icon; the head can still be pressed meanwhile.
   */
  loading?: boolean;
  /**
   * Sets the title to a font size of 17, which wins over one in `titleTextStyle` because it comes
   * later in the style list.
   */
  filter?: boolean;
  initiallyExpanded?: boolean;
  /** Opens it, for a caller that takes the presses. */
  active?: boolean;
  /** With `obeyShowOnlyIf` nothing is drawn while this is empty. */
  showOnlyIf?: unknown;
  obeyShowOnlyIf?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  titleContainerStyle?: StyleProp<ViewStyle>;
  titleTextStyle?: StyleProp<TextStyle>;
  iconStyle?: ViewStyle & {color?: string};
  dataContainerStyle?: StyleProp<ViewStyle>;
  dataTextStyle?: StyleProp<TextStyle>;
}

interface AccordionProps {
  attributes: AccordionAttributes;
  /**
   * Takes the place of the folding: with it, a press no longer changes the state kept here.
   */
  onPress?(): void;
  innerBlocks?: Block[];
  onAction?: OnAction;
  blockData?: unknown;
}

/** A title that folds its text, or its blocks, out and away. */
export function Accordion(props: AccordionProps) {
  const {attributes, onPress, innerBlocks} = props;
  const {ground, ink, line} = useSurface();
  const [isUnfolded, setUnfolded] = useState(Boolean(attributes.initiallyExpanded));
  // `isEmpty` decides, not truthiness: `true` counts as empty too, and register.test.tsx holds on
  // to that. Both early returns stand after the hooks, whose order must not change.
  if (attributes.obeyShowOnlyIf && isEmpty(attributes.showOnlyIf)) return null;
  // A title with nothing to unfold is not drawn. A `data` of 0 or an empty text counts as nothing.
  if (!attributes.data && !innerBlocks?.length) return null;

  // `active` counts only together with `onPress`. The own state counts beside it, so with
  // `initiallyExpanded` and `onPress` the accordion is open whatever `active` says.
  const isOpen = Boolean(onPress && attributes.active) || isUnfolded;
  const fold = () => {
    // Comes before the state change, so that the layout which this fold brings about is the one
    // animated.
    animateNextLayout();
    setUnfolded(!isUnfolded);
  };
  // The defaults fill in entry by entry: a list with one icon uses it for closed and keeps "minus"
  // for open.
  const [closedIcon = 'plus', openIcon = 'minus'] = asList<string>(attributes.icons);
  // The colour is split off because the icon and the spinner take it as a prop; the rest styles
  // the box around the icon.
  const {color = ink('#1B1B1B'), ...iconBox} = attributes.iconStyle || {};
  return (
    <View style={[styles.accordion, {backgroundColor: ground, borderBottomColor: line()}, attributes.containerStyle]}>
      <AppTouchable aria-expanded={isOpen} onPress={onPress ?? fold} style={[styles.head, attributes.titleContainerStyle]}>
        <View style={styles.title}>
          <ThemeText
            size="lg"
            fontFamily="medium"
            color={ink()}
            style={[attributes.titleTextStyle, attributes.filter && styles.filter]}
          >
            {attributes.title}
          </ThemeText>
        </View>
        {attributes.loading ? (
          <Spinner color={color} />
        ) : (
          <View style={iconBox}>
            <Icon name={isOpen ? openIcon : closedIcon} size={18} color={color} />
          </View>
        )}
      </AppTouchable>
      {isOpen ? <Body {...props} /> : null}
    </View>
  );
}

/**
 * Inner blocks go before `data`, which is then not drawn at all. They need `onAction`; without it
 * the body falls back to `data`, even when there are blocks.
 */
function Body({attributes: {data, type, dataContainerStyle, dataTextStyle}, innerBlocks, onAction, blockData}: AccordionProps) {
  const {ink} = useSurface();
  if (innerBlocks?.length && onAction) {
    return (
      <View style={dataContainerStyle}>
        <NestedPage blocks={innerBlocks} blockData={blockData} onAction={onAction} />
      </View>
    );
  }
  // Native views take no bare text, so texts and numbers are wrapped in a text element, while
  // ready-made elements are drawn as they come.
  const isText = typeof data === 'string' || typeof data === 'number';
  return (
    <View style={[styles.body, dataContainerStyle]}>
      {isText ? (
        <ThemeText html={type === 'html'} color={ink()} htmlColor={ink()} style={dataTextStyle}>
          {data}
        </ThemeText>
      ) : (
        data
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  accordion: {marginBottom: 4, borderBottomWidth: 1},
  head: {flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingTop: 8, paddingBottom: 12},
  title: {flex: 1, alignItems: 'flex-start'},
  filter: {fontSize: 17},
  body: {paddingVertical: 8, paddingHorizontal: 12},
});
