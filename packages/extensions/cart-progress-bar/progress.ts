/** How far a cart has come: towards one target, or along several steps. */
import {roundHalfUp} from '#/commerce/money/amounts';
import {currencyHelper} from '#/commerce/money/price';
import {textOr, wholeNumber} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import {renderText} from '#/plugins/setting-text';
import type {CartProgressBarSettings, ProgressStep} from './settings';

interface CartFigures {
  cartTotalPrice: number;
  cartSubTotalAmount: number;
  totalQuantity?: number;
}

/** Nothing without a target that is a number. */
export function targetProgress(settings: CartProgressBarSettings, cart: CartFigures) {
  const countsItems = settings.cartProgressBarCondition === 'cartCount';
  const amount = settings.useCartSubTotal ? cart.cartSubTotalAmount : cart.cartTotalPrice;
  // A figure that is missing or not a number counts as 0, like an empty cart.
  const current = Number(countsItems ? cart.totalQuantity : amount) || 0;
  // The fallback to NaN keeps a missing setting apart from an empty one. Undefined or null means
  // no bar, while an empty text becomes 0, a target that is reached at once.
  const target = Number((countsItems ? settings.cartConditionCount : settings.cartConditionAmount) ?? Number.NaN);
  if (Number.isNaN(target)) return undefined;

  const written = (value: number) => (countsItems ? String(value) : currencyHelper(value.toFixed(2)));
  const isReached = current >= target;
  // The defaults replace only undefined. An empty titleMessege stays empty, and the title then
  // ends in the fallback text below.
  const {titleMessege = 'Add {{addValue}} more to reach your target!', successTitleMessege = 'Target achieved!'} = settings;
  const title = isReached
    ? successTitleMessege
    : renderText(titleMessege, {addValue: written(target - current)}) || 'Parsing failed for afterTitle';
  // The division runs only while current is below target, so a cart of zero or more never divides
  // by zero: 480 of 500 gives 96.
  return {isReached, title, target: written(target), percent: isReached ? 100 : (current / target) * 100};
}

export interface ProgressCheckpoint {
  status: 'completed' | 'not-completed';
  title: string | undefined;
}

interface Measures {
  amount: number;
  totalQuantity: number;
}

/**
 * An empty setting means no threshold. Read as 0 it would be one that every cart meets.
 */
const thresholdOf = (setting: unknown) => (textOr(setting, undefined) ? wholeNumber(setting) : undefined);

/** The amount counts where a step names both. No number for a step without a threshold, which nobody reaches. */
function missingFor(step: ProgressStep, {amount, totalQuantity}: Measures): number {
  const wanted = thresholdOf(step.mcartConditionAmount);
  return wanted === undefined ? (thresholdOf(step.mcartConditionCount) ?? Number.NaN) - totalQuantity : wanted - amount;
}

/**
 * What is missing falls to zero and below as the cart grows, so hitting the threshold exactly is
 * enough. NaN <= 0 is false, which keeps a step without a threshold open.
 */
export const isStepCompleted = (step: ProgressStep, cart: Measures) => missingFor(step, cart) <= 0;

/**
 * A text pattern replaces just the first {{addValue}}. The replacement is a function because a
 * dollar sign in a plain replacement text could be read as a special pattern. NaN leaves the place
 * empty, and a missing message stays undefined.
 */
function parseMessage(message: string | undefined, value: number, isPrice = false): string | undefined {
  const text = isPrice ? currencyHelper(value) : String(value);
  return message?.replace('{{addValue}}', () => (Number.isNaN(value) ? '' : text));
}

function checkpointOf(step: ProgressStep, cart: Measures): ProgressCheckpoint {
  const count = thresholdOf(step.mcartConditionCount);
  // The label prefers the count while missingFor prefers the amount: a step with amount 500 and
  // count 9 is completed at 500 and labelled with 9.
  const threshold = count ?? thresholdOf(step.mcartConditionAmount) ?? Number.NaN;
  return {
    status: isStepCompleted(step, cart) ? 'completed' : 'not-completed',
    title: parseMessage(step.msuccessTitleMessege, threshold, count === undefined),
  };
}

function fillOf(scale: CartProgressBarSettings['mProgressBarCondition'], done: number, steps: number, cart: Measures): number {
  // Also catches an empty list, 0 of 0, before the division by steps.
  if (done === steps) return 100;
  const share = (done / steps) * 100;
  if (scale && done > 0) return share;
  // One step of two done gives 50 / 2 + 10 = 35.
  if (!scale) return share / steps + 10;
  const {maxValue, maxCount} = scale.attributes ?? {};
  const part = scale.type === 'cartValue' ? cart.amount / wholeNumber(maxValue) : cart.totalQuantity / wholeNumber(maxCount);
  // An amount of 250 with maxValue 500 and two steps gives 0.5 * 100 / 2 + 10 = 35. A part that is
  // not finite, as after a division by 0, leaves the 10 alone.
  return (Number.isFinite(part) ? (part * 100) / steps : 0) + 10;
}

export function stepProgress(settings: CartProgressBarSettings, cart: Measures) {
  const steps = asList<ProgressStep>(settings.coupons);
  const next = steps.find((step) => !isStepCompleted(step, cart));
  // Order matters: only the steps before the first unmet one count. A later step may already be
  // met, and its checkpoint then reads completed without moving the fill.
  const maxCompletedStep = next ? steps.indexOf(next) : steps.length;
  // The missing value is passed without the price flag, so the header shows a bare number even for
  // money, such as 299.9.
  const header = next
    ? parseMessage(next.mtitleMessege, roundHalfUp(missingFor(next, cart), 2))
    : settings.finalSuccessTitleMessege;
  return {
    checkpoints: steps.map((step) => checkpointOf(step, cart)),
    headerMessage: header ?? '',
    completedPercentage: fillOf(settings.mProgressBarCondition, maxCompletedStep, steps.length, cart),
    maxCompletedStep,
  };
}
