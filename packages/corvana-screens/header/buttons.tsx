/*
 * Draws the back and menu buttons of a header, whose look a filter can change. Each press becomes
 * an action for `handleAction`, unless the navigator or the filter brings a handler that goes
 * before it.
 */
import type {ComponentProps, ReactNode} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appSettings} from '#/corvana-core/settings/build-config';
import type {OnAction} from '#/corvana-core/types';
import {HeaderBackButton} from '#/platform/navigation';
import type {ViewStyle} from '#/platform/views';
import {LayoutIcon} from '../primitives/layout-icon';

interface CustomIcon {
  svgXml?: string;
  svgIcon?: ReactNode;
  name?: string;
  iconContainerStyle?: ViewStyle;
  onPress?(): void;
}

/**
 * A function, so that the colour is read at each drawing and not once when the module runs.
 */
const color = () => appSettings.getOption('toolbar_text_color');

interface BackIconProps {
  handleAction: OnAction;
  iconName?: string;
  /** What the navigator gives its own back button. */
  standard: ComponentProps<typeof HeaderBackButton>;
}

export function BackIcon({handleAction, iconName, standard}: BackIconProps) {
  const custom = applyFilters<CustomIcon | false>('app-back-button-icon', false) || {};
  const goBack = () => handleAction({action: 'GO_BACK'});
  // The navigator's own button serves when neither the caller nor the filter asks for another. A
  // single key from the filter is enough to leave it.
  if (!iconName && !Object.keys(custom).length) return <HeaderBackButton {...standard} onPress={standard.onPress ?? goBack} />;
  const {name, svgXml, svgIcon, iconContainerStyle} = custom;
  return (
    <LayoutIcon
      clientId="back-button"
      attributes={{label: 'Back', iconName: iconName || name, svgXml, svgIcon, iconContainerStyle, iconColor: color()}}
      onPress={goBack}
    />
  );
}

export function MenuIcon({handleAction}: {handleAction: OnAction}) {
  const custom = applyFilters<CustomIcon | false>('app-menu-button-icon', false) || {};
  // A handler from the filter takes the place of opening and closing the drawer.
  const {svgXml, svgIcon, iconContainerStyle, onPress} = custom;
  return (
    <LayoutIcon
      clientId="home-drawer-button"
      attributes={{label: 'Menu', iconName: 'menu', svgXml, svgIcon, iconContainerStyle, iconColor: color()}}
      onPress={onPress ?? (() => handleAction({action: 'TOGGLE_DRAWER'}))}
    />
  );
}
