import {dayjs, readTime} from '#/platform/time';
import {failure, isHidden, replaceFunction} from './members';

const methods = Object.getPrototypeOf(dayjs());

// With a record, `locale` would change the language data of the whole app.
replaceFunction(methods.locale, function locale(name) {
  return Reflect.apply(methods.locale, this, typeof name === 'string' ? [name] : []);
});
// `get` calls whatever method has the unit's name.
replaceFunction(methods.get, function get(unit) {
  const name = String(unit);
  if (isHidden(name) || !/^[a-z]+$/i.test(name)) throw failure(`"${name}" is no unit`);
  return Reflect.apply(methods.get, this, [name]);
});

/** `dayjs` as templates know it: called for a time, without the members that set the library up. */
export function templateDate(date?: dayjs.ConfigType, format?: unknown, strict?: unknown): dayjs.Dayjs {
  if (typeof format !== 'string' && !Array.isArray(format)) return date === undefined ? dayjs() : readTime(date);
  return dayjs(date, format as string, strict === true);
}
