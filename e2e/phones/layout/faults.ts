import {Dimensions} from 'react-native';
import {type LaidOut, layOutViews} from './views';

const namesAround = ({view, above}: LaidOut): string[] => [
  ...(above ? namesAround(above) : []),
  ...(view.props.testID ? [view.props.testID] : []),
];

/** Its middle lies below the window, and no scrolling brings it up. */
function isOutOfReach(control: LaidOut): boolean {
  let middle = control.frame.height / 2;
  for (let one: LaidOut | undefined = control; one; one = one.above) {
    const {type, props} = one.view;
    const isInFront = type !== 'RNSScreen' || props.activityState === 2;
    if (!isInFront || (one !== control && type === 'RCTScrollView' && !props.horizontal)) return false;
    middle += one.frame.y;
    if (type === 'Modal') break;
  }
  return middle > Dimensions.get('window').height;
}

/** So much of a line's height holds no letters. */
const LEADING = 3;

function faultOf(one: LaidOut): string | undefined {
  const {view, frame, lines} = one;
  if (lines?.brokenWord) return `"${lines.brokenWord}" is broken within the word`;
  if (lines && frame.height + LEADING < lines.height) return `"${lines.text}" is lower than its lines`;
  if (!view.props.onClick || view.props.accessible === false) return undefined;
  if (frame.height < 1) return 'a control has no height';
  return isOutOfReach(one) ? 'a control lies below the screen' : undefined;
}

/** What a shopper cannot read or press, though it is drawn. Browsers lay out some boxes in other ways, and show it. */
export function layoutFaults(): string[] {
  return layOutViews().flatMap((one) => {
    const fault = faultOf(one);
    return fault ? [fault, ...namesAround(one).reverse().slice(0, 2)].join(' in ') : [];
  });
}
