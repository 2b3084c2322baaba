import {LayoutIcon as Core, type LayoutIconProps} from '#/corvana-screens/primitives/layout-icon';

/** An icon to press, with a count where there is one. */
export function LayoutIcon({attributes, clientId = '', onPress, onAction}: LayoutIconProps) {
  return <Core attributes={attributes} clientId={`toolbaricon-${clientId}`} onPress={onPress} onAction={onAction} largeCount />;
}
