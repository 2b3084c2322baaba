/*
 * Draws the two buttons of the bar, which open the filter and the sort modal and show a dot while
 * something is selected. Both are one `BarButton`, and its `kind` picks the title and icon and
 * also forms the test ids and the names of the shop's styles. The two wrappers add what differs at
 * run time: the hook that decides on the dot and the action that opens the modal.
 */
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {StyleSheet, View, type ViewStyle} from '#/platform/views';
import {useModalActions} from '../modals';
import {colorOf, shopStyles} from '../shop-styles';
import {useIsAnySortSelected} from '../sort';
import {useIsAnyFilterSelected} from '../store';
import {FilterIcon, SortIcon} from './icons';

export interface ButtonStyles {
  /** Of the dot. */
  activeColor?: string;
  bgColor?: string;
  /**
   * Of the title, and of the icon too unless the shop names a colour for that.
   */
  textColor?: string;
  /** The colour of a border. */
  outline?: string;
  noIcon?: boolean;
  small?: boolean;
  wholeContainerStyle?: ViewStyle;
}

type ButtonProps = {attributes?: {customStyles?: ButtonStyles}};

/**
 * The keys become part of style names such as `filterButtonGroup` and `sortActiveDot`, so renaming
 * one cuts its button off from the shop's styles.
 */
const kinds = {filter: {title: 'Filter', Icon: FilterIcon}, sort: {title: 'Sort', Icon: SortIcon}};

function BarButton({
  kind,
  isActive,
  onPress,
  attributes,
}: ButtonProps & {kind: keyof typeof kinds; isActive: boolean; onPress(): void}) {
  const {
    activeColor,
    bgColor,
    textColor = '#FFFFFF',
    outline,
    noIcon,
    small,
    wholeContainerStyle,
  } = attributes?.customStyles ?? {};
  const shop = shopStyles(`${kind}ButtonGroup`);
  const {title, Icon} = kinds[kind];
  // The shop's colour goes before the block's, and red is left when neither is given.
  const dotColor = colorOf(shop, 'activeDotColor') ?? activeColor ?? 'red';
  // Later styles win: the block's own looks lie over the base, and the shop's container style lies
  // over both.
  return (
    <AppTouchable
      clientId={`${kind}-button`}
      onPress={onPress}
      style={[
        styles.button,
        small && styles.small,
        bgColor ? {backgroundColor: bgColor} : undefined,
        outline ? {borderWidth: 1, borderColor: outline} : undefined,
        wholeContainerStyle,
        shop[`${kind}ButtonContainer`],
      ]}
    >
      {noIcon ? null : (
        <View style={shop[`${kind}Icon`]}>
          <Icon color={colorOf(shop, `${kind}ButtonIconColor`) ?? textColor} />
        </View>
      )}
      <ThemeText fontFamily="medium" maxFontSizeMultiplier={2.5} color={textColor} style={shop[`${kind}Text`]}>
        {title}
      </ThemeText>
      {isActive ? (
        <View testID={`${kind}-dot`} style={[styles.dot, {backgroundColor: dotColor}, shop[`${kind}ActiveDot`]]} />
      ) : null}
    </AppTouchable>
  );
}

export function FilterButton(props: ButtonProps) {
  return <BarButton {...props} kind="filter" isActive={useIsAnyFilterSelected()} onPress={useModalActions().openFilterModal} />;
}

export function SortButton(props: ButtonProps) {
  return <BarButton {...props} kind="sort" isActive={useIsAnySortSelected()} onPress={useModalActions().openSortModal} />;
}

/**
 * blocks.tsx also keeps this much room for the bar before it is drawn, so a change here moves
 * both.
 */
export const BUTTON_HEIGHT = 48;

const styles = StyleSheet.create({
  button: {flex: 1, height: BUTTON_HEIGHT, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8},
  small: {height: 36},
  dot: {width: 8, height: 8, borderRadius: 4},
});
