import {LayoutIcon as Core, type LayoutIconProps} from '#/corvana-screens/primitives/layout-icon';
import {useCvThemeState} from '../theme/theme-provider';

/** A page's own style cannot move the bubble off its corner. */
const CORNER = {top: 0, end: 0, start: undefined, left: undefined, right: undefined};

/** An icon to press, with a count where there is one. */
export function LayoutIcon({attributes, clientId = '', onPress, onAction}: Omit<LayoutIconProps, 'largeCount' | 'countTestId'>) {
  const {color, fonts} = useCvThemeState();
  const own = {
    iconColor: attributes.iconColor || color.dark,
    activeColor: attributes.activeColor || color.primary,
    activeTextColor: attributes.activeTextColor || color.white,
    itemCountCustomStyle: {...attributes.itemCountCustomStyle, ...CORNER},
    contTextStyle: {...fonts.highlighter2},
  };
  return (
    <Core
      attributes={{...attributes, ...own}}
      clientId={`toolbaricon-${clientId}`}
      countTestId={`${clientId}-count`}
      onPress={onPress}
      onAction={onAction}
      largeCount
    />
  );
}
