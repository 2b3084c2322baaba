import dayjs from 'dayjs';

const MONTHS = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec'];

const WEEKDAY = /^(?:mon|tue|wed|thu|fri|sat|sun)[a-z]*,? +/;
/** "2026/12/26", "12/26/2026", "dec 26, 2026", "26 december 2026": where year, month and day stand in each. */
const DAYS: [RegExp, number, number, number][] = [
  [/^(\d{4})[-/.](\d\d?)[-/.](\d\d?)/, 1, 2, 3],
  [/^(\d\d?)[-/](\d\d?)[-/](\d{4})/, 3, 1, 2],
  [/^([a-z]{3})[a-z]*\.? +(\d\d?)(?:st|nd|rd|th)?,? +(\d{4})/, 3, 1, 2],
  [/^(\d\d?)(?:st|nd|rd|th)?[ -]+([a-z]{3})[a-z]*[ ,-]+(\d{4})/, 3, 2, 1],
];
const CLOCK = /^(?:[t, ]+(\d\d?):(\d\d)(?::(\d\d)(?:\.(\d+))?)? *(am|pm)?)? *(z|gmt|utc)?(?:([+-]\d\d):?(\d\d))?(?: \(.*\))?$/;

const two = (value: string | number) => String(value).padStart(2, '0');

/** In the one form that every engine reads alike. */
function standardText(given: string): string | undefined {
  const text = given.trim().toLowerCase().replace(WEEKDAY, '');
  for (const [pattern, ...places] of DAYS) {
    const date = pattern.exec(text);
    const clock = date && CLOCK.exec(text.slice(date[0].length));
    if (!date || !clock) continue;
    const [year, month, day] = places.map((place) => date[place]!) as [string, string, string];
    const [, hour = '0', minute = '0', second = '0', fraction = '', half, utc, zoneHours, zoneMinutes] = clock;
    const hours = half ? (Number(hour) % 12) + (half === 'pm' ? 12 : 0) : hour;
    const zone = zoneHours ? `${zoneHours}:${zoneMinutes}` : utc ? 'Z' : '';
    const time = `${two(hours)}:${two(minute)}:${two(second)}.${fraction.padEnd(3, '0').slice(0, 3)}`;
    return `${year}-${two(Number(month) || MONTHS.indexOf(month) + 1)}-${two(day)}T${time}${zone}`;
  }
  return undefined;
}

/**
 * Every date that comes from outside is read here: the phones' engine knows far fewer ways to write one than browsers do. A
 * text without a zone is the device's time. What is absent or unreadable gives a time that is not valid.
 */
export function readTime(given: dayjs.ConfigType): dayjs.Dayjs {
  if (typeof given !== 'string') return dayjs(given ?? null);
  return dayjs(new Date(standardText(given) ?? Number.NaN));
}
