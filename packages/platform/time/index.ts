import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import relativeTime from 'dayjs/plugin/relativeTime';
import utc from 'dayjs/plugin/utc';

export {debounce} from 'es-toolkit/function/debounce';
export {throttle} from 'es-toolkit/function/throttle';
export {pause} from './pause';
export {readTime} from './read-time';
export {useCountdown, useTimer} from './timers';
export {dayjs};

dayjs.extend(advancedFormat);
dayjs.extend(customParseFormat);
dayjs.extend(relativeTime);
dayjs.extend(utc);

type Time = dayjs.ConfigType;

/** Days that have passed in full, cut toward zero; negative when `to` lies before `from`. */
export function wholeDays(from: Time, to: Time): number {
  return dayjs(to).diff(from, 'day');
}
