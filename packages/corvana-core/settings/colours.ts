import {isDarkColor} from '#/platform/values';

/** A tenth darker than the given "#rrggbb". A pair that is no hexadecimal number counts as full strength. */
export function statusBarColor(color: string): string {
  const channels = [1, 3, 5].map((start) => {
    const channel = Math.floor((Number.parseInt(color.slice(start, start + 2), 16) * 90) / 100);
    return Number.isNaN(channel) ? 255 : Math.min(channel, 255);
  });
  return `#${channels.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`;
}

export function darkOrLight(color: string): 'dark' | 'light' {
  return isDarkColor(color) ? 'dark' : 'light';
}
