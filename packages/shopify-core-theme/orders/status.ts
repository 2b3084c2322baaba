/*
 * Turns an order's status code into a theme colour and into the words shown for it.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {ThemeColor, UiTheme} from '#/corvana-core/types';

const colorNames: Record<string, ThemeColor> = {
  SCHEDULED: 'primaryButtonBackground',
  UNFULFILLED: 'warning',
  FULFILLED: 'success',
  ON_HOLD: 'warning',
  PARTIALLY_FULFILLED: 'warning',
};

/**
 * A missing or unlisted status falls back to secondaryButtonBackground. The colour follows the
 * code, so a plugin's own words for a status do not change it.
 */
export const statusColor = (status: string | undefined, {colors}: UiTheme): string =>
  colors[colorNames[status ?? ''] ?? 'secondaryButtonBackground'];

/** The store's own code, unless a plugin has words for it. */
export const statusText = (status: string | undefined) => applyFilters('custom-order-status', status);
