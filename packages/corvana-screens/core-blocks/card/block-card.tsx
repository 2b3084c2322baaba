import {type ComponentType, type ReactNode, useState} from 'react';
import type {Action, OnAction} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {animateNextLayout, StyleSheet, testProps, View, type ViewStyle} from '#/platform/views';
import {actionOnPressHelper} from '../../actions/press';
import {AppTouchable} from '../../primitives/app-touchable';
import {ThemeText} from '../../primitives/theme-text';
import {useBlockColors} from '../../styles/block-colors';
import {recordOf, textOf} from '../attributes';

export interface CardAttributes {
  title?: string;
  /** false hides the title, unless there is an access button beside it. */
  showTitle?: boolean;
  accessButton?: string;
  accessButtonColor?: string;
  accessButtonStyle?: ViewStyle;
  /** Runs when the access button is pressed. */
  corvanaAction?: Action;
  /** Presses fold the body away and back. */
  expandable?: boolean;
  expanded?: boolean;
  hiddenText?: ReactNode;
  expandedText?: ReactNode;
  childContainerStyle?: ViewStyle;
  wholeContainerStyle?: ViewStyle;
  __display?: unknown;
}

/** Blocks that stand in a card have its texts behind switches of their own. */
export interface TitledAttributes {
  showTitle?: boolean;
  title?: string;
  showViewMoreButton?: boolean;
  ctaText?: string;
}

/** The editor keeps the texts that its switches hide. */
export function titledCard({showTitle, title, showViewMoreButton, ctaText}: TitledAttributes) {
  return {title: showTitle ? title : '', accessButton: showViewMoreButton ? ctaText : ''};
}

/** What the row above a card's body is drawn from. */
export interface CardHead {
  attributes: CardAttributes;
  isOpen: boolean;
  /** The colour of texts on the card's ground. */
  color: string;
  onAccess(): void;
}

export interface BlockCardProps {
  clientId?: string;
  attributes: CardAttributes;
  children?: ReactNode;
  onPress?(): void;
  onAction?: OnAction;
}

/** A titled group of blocks, with a button for more of them. */
export function BlockCard({
  clientId,
  attributes,
  children,
  onPress,
  onAction,
  Head = PlainHead,
}: BlockCardProps & {Head?: ComponentType<CardHead>}) {
  const {showTitle, expandable, expanded = true, __display} = attributes;
  const [isOpen, setOpen] = useState(Boolean(expanded));
  const {ground, text} = useBlockColors();
  if (__display === false || __display === 'false') return null;

  const title = textOf(attributes.title);
  const accessButton = textOf(attributes.accessButton);
  const fold = () => {
    if (!expandable) return;
    animateNextLayout();
    setOpen(!isOpen);
  };
  const access = () => {
    actionOnPressHelper({attributes, onPress, onAction})?.();
    fold();
  };
  const card = (
    <View
      {...(clientId ? testProps(clientId) : undefined)}
      style={[
        (title || accessButton) && [styles.card, {backgroundColor: ground}],
        recordOf<ViewStyle>(attributes.wholeContainerStyle),
      ]}
    >
      {(title && showTitle !== false) || accessButton ? (
        <View style={styles.head}>
          <Head attributes={attributes} isOpen={isOpen} color={text} onAccess={access} />
        </View>
      ) : null}
      {isOpen ? <View style={recordOf<ViewStyle>(attributes.childContainerStyle)}>{children}</View> : null}
    </View>
  );
  // On an iPhone nothing could be reached inside it.
  const isForFingers = attributes.accessButton !== '';
  return expandable ? (
    // Not a button itself, since it holds buttons.
    <AppTouchable accessibilityRole={undefined} accessible={!isForFingers} focusable={!isForFingers} onPress={fold}>
      {card}
    </AppTouchable>
  ) : (
    card
  );
}

function PlainHead({attributes, isOpen, color, onAccess}: CardHead) {
  const {expandable} = attributes;
  const accessButton = textOf(attributes.accessButton);
  return (
    <>
      <ThemeText size="md" fontFamily="medium" color={color} style={styles.title}>
        {textOf(attributes.title)}
      </ThemeText>
      {accessButton || (expandable && attributes.accessButton !== '') ? (
        <AccessButton
          name={textOf(attributes.title)}
          isOpen={expandable ? isOpen : undefined}
          style={attributes.accessButtonStyle}
          color={textOf(attributes.accessButtonColor) ?? color}
          onPress={onAccess}
        >
          {expandable
            ? ((isOpen ? attributes.expandedText : attributes.hiddenText) ?? <Icon name="plus" size={18} color={color} />)
            : accessButton}
        </AccessButton>
      ) : null}
    </>
  );
}

interface AccessButtonProps {
  /** Read out in place of a sign. */
  name?: string;
  isOpen?: boolean;
  style?: ViewStyle;
  color: string;
  children?: ReactNode;
  onPress(): void;
}

function AccessButton({name, isOpen, style, color, children, onPress}: AccessButtonProps) {
  return (
    <AppTouchable
      accessibilityLabel={typeof children === 'string' ? undefined : name}
      aria-expanded={isOpen}
      style={recordOf<ViewStyle>(style)}
      onPress={onPress}
      hitSlop={12}
    >
      {typeof children === 'string' ? (
        <ThemeText size="sm" fontFamily="medium" color={color}>
          {children}
        </ThemeText>
      ) : (
        children
      )}
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  card: {marginBottom: 4, paddingTop: 8},
  head: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    paddingHorizontal: 12,
    paddingBottom: 8,
  },
  title: {flexShrink: 1},
});
