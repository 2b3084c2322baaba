import type {UiKitStyleTokens} from '../../../corvana-ui/theme/tokens';

export type ColorName = keyof UiKitStyleTokens['color'];

const names = new Map<unknown, ColorName>([
  ['SCHEDULED', 'primary'],
  ['UNFULFILLED', 'warning'],
  ['FULFILLED', 'success'],
  ['ON_HOLD', 'dark'],
  ['PARTIALLY_FULFILLED', 'danger'],
]);

/** The theme's colour for how far an order has come. */
export const fulfilmentColor = (status: unknown): ColorName => names.get(status) ?? 'demiDark';
