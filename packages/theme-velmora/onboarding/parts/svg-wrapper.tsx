/*
 * Gives form fields their icons: a `Drawing` is any component that takes a colour, and
 * `SvgWrapper` centres it and passes the colour on, so that the field decides the colour by its
 * state.
 */
import type {ComponentType} from 'react';
import {Icon, type IconProps} from '#/platform/icons';
import {View} from '#/platform/views';

export type Drawing = ComponentType<{color?: string}>;

interface SvgWrapperProps {
  SvgComponent: Drawing;
  svgProps?: {color?: string};
}

export function SvgWrapper({SvgComponent, svgProps}: SvgWrapperProps) {
  return (
    <View style={{alignItems: 'center', justifyContent: 'center'}}>
      <SvgComponent {...svgProps} />
    </View>
  );
}

/** A glyph of the icon font, for a field's left side. */
const fieldIcon =
  (name: IconProps['name']): Drawing =>
  ({color}) => <Icon name={name} size={20} color={color} />;

/**
 * Made once at module level, so their identity is stable and a new render of the field doesn't
 * mount the icon again.
 */
export const InputPersonIcon = fieldIcon('user');
export const InputEmailIcon = fieldIcon('mail');
export const InputPhoneIcon = fieldIcon('phone');
