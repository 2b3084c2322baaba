/** Parts of a page that only some shoppers see. */
import {useCurrentUser} from '#/commerce/customer/use-current-user';
import {useOrders} from '#/commerce/orders/use-orders';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {useUser} from '#/corvana-core/state/user';
import type {Block, BlockViewProps, OnAction} from '#/corvana-core/types';
import {NestedPage} from '#/corvana-ui/atoms/nested-page';
import {deviceStore} from '#/platform/storage';
import {SELECTED_TAB} from '../pet-tabs/tabs';
import {type CustomerRules, meetsRules} from './customer-rules';

const readTab = () => deviceStore.get(SELECTED_TAB);

export function UserConditionalBlock({attributes, innerBlocks, onAction}: BlockViewProps<CustomerRules>) {
  const {isLoggedin} = useUser();
  const customer = useCurrentUser().data?.customer;
  // As it was when the block appeared.
  const {answer: selectedTab = null} = useAnswer([], readTab, 'The chosen pet could not be read:');
  // Until the device has answered, `selectedTab` is null, so a rule that names a tab hides the
  // block at first. Without a customer, rules on email or first name fail, while a rule on the
  // number of orders holds.
  return meetsRules(attributes, {isLoggedin, selectedTab, customer}) ? (
    <NestedPage blocks={innerBlocks} onAction={onAction} />
  ) : null;
}

/** The first inner block holds both the rule and the content. */
export function OrderConditional({innerBlocks, onAction}: BlockViewProps) {
  const {isLoggedin} = useUser();
  const branch = innerBlocks?.[0];
  // `ByOrders` is a component of its own so that the orders hook runs just for a shopper who is
  // logged in and has a branch to show.
  return isLoggedin && branch ? <ByOrders branch={branch} onAction={onAction} /> : null;
}

function ByOrders({branch, onAction}: {branch: Block; onAction: OnAction}) {
  const count = useOrders().orderList?.length;
  // An undefined count, as before the orders are there, shows neither kind: it is not 0, and
  // `Boolean` makes it false. With 0 the `no_order` branch appears, with 3 the other.
  const isShown = branch.attributes?.no_order ? count === 0 : Boolean(count);
  return isShown ? <NestedPage blocks={branch.innerBlocks} onAction={onAction} /> : null;
}
