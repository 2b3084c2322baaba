/*
 * Keeps the floating button's settings and derives from them the corner that decides both its
 * sticky area and its style.
 */
import type {Action} from '#/corvana-core/types';
import {settingsHolder} from '#/plugins/settings-holder';

interface FloatButtonSettings {
  pages: {value: string}[];
  /** Any other value is "bottomRight". */
  button_position: 'topLeft' | 'topRight' | 'bottomLeft' | 'bottomRight';
  verticalMargin: number | string;
  image: {url?: string};
  corvanaAction: {corvanaAction?: Action};
}

export const {setSettings, getSettings} = settingsHolder<FloatButtonSettings>();

/**
 * Splits the position into two independent choices: 'topRight' gives `isTop` true and `isLeft`
 * false, and a missing position gives false for both.
 */
export function corner() {
  const position = getSettings().button_position;
  return {isTop: position === 'topLeft' || position === 'topRight', isLeft: position === 'topLeft' || position === 'bottomLeft'};
}
