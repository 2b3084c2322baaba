import {SvgPath} from '#/platform/icons';

/** Cut out of the shape behind it: two rings' holes and the stroke between them, drawn the other way round. */
const percentSign =
  'M8.5 6.6a1.9 1.9 0 1 0 0 3.8a1.9 1.9 0 1 0 0 -3.8z' +
  'M15.5 13.6a1.9 1.9 0 1 0 0 3.8a1.9 1.9 0 1 0 0 -3.8z' +
  'M15.6 7L7 15.6L8.4 17L17 8.4z';

const disc = 'M12 1a11 11 0 1 1 0 22a11 11 0 1 1 0 -22z';
const ticket =
  'M3 4h18a1 1 0 0 1 1 1v4.5a2.5 2.5 0 0 0 0 5V19a1 1 0 0 1 -1 1H3a1 1 0 0 1 -1 -1v-4.5a2.5 2.5 0 0 0 0 -5V5a1 1 0 0 1 1 -1z';

export function PercentageIcon({width, height, color}: {width: number; height: number; color: string}) {
  return <SvgPath d={disc + percentSign} box={24} size={Math.min(width, height)} color={color} />;
}

export function CouponIcon({color}: {color: string}) {
  return <SvgPath d={ticket + percentSign} box={24} size={32} color={color} />;
}
