import {layOutViews} from './views';

type LaidOut = ReturnType<typeof layOutViews>[number];

const namesAround = ({view, above}: Pick<LaidOut, 'view' | 'above'>): string[] => [
  ...(above ? namesAround(above) : []),
  ...(view.props.testID ? [view.props.testID] : []),
];

/** So much of a line's height holds no letters. */
const LEADING = 3;

function faultOf({view, frame, lines}: LaidOut): string | undefined {
  if (lines?.brokenWord) return `"${lines.brokenWord}" is broken within the word`;
  if (lines && frame.height + LEADING < lines.height) return `"${lines.text}" is lower than its lines`;
  const isControl = view.props.onClick && view.props.accessible !== false;
  return isControl && frame.height < 1 ? 'a control has no height' : undefined;
}

/** What a shopper cannot read or press, though it is drawn. Browsers lay out some boxes in other ways, and show it. */
export function layoutFaults(): string[] {
  return layOutViews().flatMap((one) => {
    const fault = faultOf(one);
    return fault ? [fault, ...namesAround(one).reverse().slice(0, 2)].join(' in ') : [];
  });
}
