/*
 * Lets a shopper redeem loyalty points and take the redemption back. The row follows the data:
 * `redeem_applied` shows the applied row, otherwise the entry field or the offer is drawn. Both
 * buttons go through `change`, which sends an action, stores a usable answer in the page value
 * `cartResponse` and reports a failure. A successful answer only marks the field; the applied row
 * waits until `redeem_applied` arrives.
 */
import {useEffect, useState} from 'react';
import type {Action} from '#/corvana-core/types';
import {TRY_AGAIN, tell} from '#/corvana-screens/actions/tell';
import {recordOf} from '#/corvana-screens/core-blocks/attributes';
import {t} from '#/corvana-screens/texts/translations';
import {useSpinner} from '../../buttons/use-spinner';
import {CorvanaText} from '../../primitives/corvana-text';
import {InputRow, NoticeRow} from './code-box';
import type {BoxProps} from './use-coupon-box';

type Redeemed = {coupon?: string; discount_display?: string};

/** Redeems loyalty points, through actions that a plugin has to bring. Its applied row follows the page's data alone. */
export function CartRedeem({
  attributes,
  onAction,
  pageDispatch,
}: BoxProps<{redeem_block?: {message?: string}; redeem_applied?: Redeemed}>) {
  // The default covers a missing block but not null, which is why the message is read with
  // `offer?.` further down.
  const {redeem_block: offer = {message: 'loading'}} = attributes;
  const redeemed = recordOf<Redeemed>(attributes.redeem_applied);
  // Undefined means that nothing is redeemed, while '' means a redemption that carries no coupon.
  // The effect below relies on this difference.
  const redeemedCode = redeemed && (redeemed.coupon ?? '');
  // Starts true for an existing redemption, so that its removal leads to the entry field and not
  // back to the offer.
  const [isEditing, setEditing] = useState(Boolean(redeemed));
  const [code, setCode] = useState(redeemedCode ?? '');
  const [isMarked, setMarked] = useState(false);
  const [isBusy, run] = useSpinner('A change of the points');
  useEffect(() => {
    // When the redemption disappears, the typed code and the mark are left as they are.
    if (redeemedCode === undefined) return;
    setCode(redeemedCode);
    setMarked(true);
  }, [redeemedCode]);

  const change = (action: Action) =>
    run(async () => {
      // A rejected action is logged and yields undefined, just as a missing `onAction` does, so
      // both end in the failure message below.
      const result = recordOf(
        await onAction?.(action).catch((error: unknown) => console.error(`${action.action} failed:`, error)),
      );
      // A removal drops the mark whatever the answer; an application sets it only when a record
      // came back.
      if (action.action === 'REMOVE_REDEEM') setMarked(false);
      else if (result) setMarked(true);
      if (result) pageDispatch?.({type: 'set_value', name: 'cartResponse', value: result});
      else tell(onAction, t(TRY_AGAIN));
    });

  if (redeemed) {
    const remove = () => change({action: 'REMOVE_REDEEM', params: {coupon: redeemed.coupon}});
    return (
      <NoticeRow isApplied isTilted icon="credit-card" button="Remove" isBusy={isBusy} onPress={remove}>
        <CorvanaText category="pageSubHeading">{`${String(redeemed.discount_display ?? '').toUpperCase()} ${t('redeemed')}`}</CorvanaText>
      </NoticeRow>
    );
  }
  if (isEditing) {
    const apply = () => change({action: 'APPLY_REDEEM', params: {redeem: code}});
    return <InputRow onChangeText={setCode} isApplied={isMarked} isBusy={isBusy} onApply={apply} />;
  }
  return (
    <NoticeRow isTilted icon="credit-card" button="Redeem Points" onPress={() => setEditing(true)}>
      <CorvanaText category="smallButtonText" numberOfLines={2}>
        {offer?.message}
      </CorvanaText>
    </NoticeRow>
  );
}
