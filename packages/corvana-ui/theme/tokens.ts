/**
 * The tokens of the older UI kit: those of the app's own views but for two colours. No views live here, so the library and
 * page definitions can read them. Font families are looked up when they are read: never spread a preset while a file loads.
 */
import {color as appColor, dimensions, font, fonts, spacing} from '#/corvana-screens/styles/tokens';

export const color = {...appColor, danger: '#CB4141', success: '#2FA478'};

export {dimensions, font, fonts, spacing};

export const styles = {color, dimensions, font, fonts, spacing};

export type UiKitStyleTokens = typeof styles;
export type TextPreset = keyof typeof fonts;

/** The colour that a `status` such as "danger" names; nothing for any other value. */
export function statusColor(status: unknown, colors: Record<string, string> = color): string | undefined {
  return typeof status === 'string' && Object.hasOwn(colors, status) ? colors[status] : undefined;
}

export default styles;
