/** What a return's card says about how far it has come. */
import {localDate} from '../../../orders/model/texts';

export interface ReturnActivity {
  action?: string;
  comment?: string;
  createdAt?: string;
}

/**
 * The kinds ending in Step come from the four fixed steps, while itemPickedUp, refundInitiated,
 * refunded and reprocessed come from the single rows. The kinds requested and approved occur in
 * both layouts, so code that switches on the kind can't tell the layout from those two.
 */
export type StatusKind =
  | 'requested'
  | 'approved'
  | 'pickedUpStep'
  | 'itemPickedUp'
  | 'refundStep'
  | 'refundInitiated'
  | 'refunded'
  | 'reprocessed'
  | 'rejected';

export interface StatusRow {
  kind: StatusKind;
  isReached: boolean;
  /** Empty while unknown. */
  date: string;
  message?: string;
}

export interface ReturnProgress {
  status: string | undefined;
  isReturnable: boolean;
  createdAt: string | undefined;
  activity: ReturnActivity[];
}

const NO_NEED_TO_RETURN = "We are processing your refund, there's no need to return the item.";

/** Food and the like is seldom picked up, so it has no fixed steps: one row tells where it stands. */
const SINGLE_ROWS: Record<string, [StatusKind, string]> = {
  return_reprocessed: ['reprocessed', "We've reprocessed your order as per your request. Please check further status in"],
  return_requested: ['requested', "We've received your return request, someone from our team will reach out to you soon."],
  refunded: ['refunded', NO_NEED_TO_RETURN],
  return_picked_up: ['itemPickedUp', "We've successfully picked up your item(s). Your refund will be processed shortly."],
  refund_initiated_item_picked_up: [
    'refundInitiated',
    'Your refund has been initiated. It might take 5-7 days for the amount to reflect in your account.',
  ],
  refund_initiated_no_item_picked_up: ['refundInitiated', `${NO_NEED_TO_RETURN} You may discard the item.`],
  return_approved: ['approved', 'Product will be picked up by our courier partner within 3 working days.'],
};

const STEPS: {kind: StatusKind; action?: string; message: string}[] = [
  {kind: 'requested', message: 'Under Review. Expect A Response Within The Next 24 Hours.'},
  {
    kind: 'approved',
    action: 'return_approved',
    message: 'Product Will Be Picked Up By Our Courier Partner Within 3 Working Days.',
  },
  {kind: 'pickedUpStep', action: 'return_picked_up', message: 'Refund To Be Initiated In Next 24 Hours.'},
  {
    kind: 'refundStep',
    action: 'refund_initiated_item_picked_up',
    message: 'Next Steps: Refund Will Be Credited In 3-5 Working Days.',
  },
];

const dayOf = (time: string | undefined) => localDate(time, 'ddd, DD MMM');

/** A later step shows that the earlier ones were taken, also where nobody has noted when. */
function fourSteps({createdAt, activity}: ReturnProgress): StatusRow[] {
  // Entries stand at the same index as their step. The request has no action and takes the
  // return's own createdAt, so index 0 is filled even without a date. Where an action was noted
  // more than once, the last one in list order counts.
  const entries = STEPS.map(({action}) => (action ? activity.filter((entry) => entry.action === action).at(-1) : {createdAt}));
  // With only return_picked_up noted, entries 0 and 2 are filled and latest is 2: the approval
  // counts as reached though it has no time, the refund step does not, and only the pickup row
  // carries a message.
  const latest = entries.map(Boolean).lastIndexOf(true);
  return STEPS.map(({kind, message}, step) => ({
    kind,
    isReached: step <= latest,
    date: dayOf(entries[step]?.createdAt),
    message: step === latest ? message : undefined,
  }));
}

export function statusRows(progress: ReturnProgress): StatusRow[] {
  const date = dayOf(progress.createdAt);
  // Rejection is tested before isReturnable, so a rejected return shows these two rows for either
  // sort of item. Without a matching activity entry the second row still appears, but has no
  // message.
  if (progress.status === 'return_rejected') {
    const rejection = progress.activity.find(({action}) => action === 'return_rejected');
    return [
      {kind: 'requested', isReached: true, date},
      {kind: 'rejected', isReached: true, date: dayOf(rejection?.createdAt), message: rejection?.comment},
    ];
  }
  if (progress.isReturnable) return fourSteps(progress);
  const single = SINGLE_ROWS[progress.status ?? ''];
  // The row's day is that of the return's createdAt, not of an activity entry. A status without a
  // row of its own gives an empty list.
  return single ? [{kind: single[0], isReached: true, date, message: single[1]}] : [];
}
