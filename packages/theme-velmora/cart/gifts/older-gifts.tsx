/*
 * Shows the older service's offer as a headline, a progress bar and a row of cards, and puts a
 * gift into the cart or takes it out when a card is tapped. useOlderGifts brings the reply and the
 * cart's worth, and useClaims turns taps into cart actions and holds the state of the cheering
 * popup. A claim does not touch the reply, so a card changes only when the service has answered
 * about the new cart.
 */
import {useState} from 'react';
import type {CartActionResult} from '#/commerce/types';
import {isSet} from '#/corvana-core/settings/readings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Image} from '#/platform/images';
import {Modal} from '#/platform/overlays';
import {useTimer} from '#/platform/time';
import {ScrollView, StyleSheet, Text, View} from '#/platform/views';
import {storedLineOf} from '../../coupons/bxgy';
import {Glide} from '../../design/glide';
import {color, spacing} from '../../design/tokens';
import {getSettings} from '../../settings/settings';
import {look} from '../look';
import cheer from './cheer.svg';
import {addAction, removeAction} from './gift-actions';
import {GiftsWaiting} from './gifts-waiting';
import {FreeGiftProductCard} from './older-gift-card';
import {type LegacyFreeGiftProduct, type LegacyFreeGiftReply, useOlderGifts} from './use-older-gifts';

/**
 * Milliseconds. The timer is what closes the popup, as its onClose does nothing.
 */
const CHEER_MS = 2000;

/**
 * Claims and removals share one lock, so a removal cannot start while a claim is running either.
 * Only a claim reports to the shopper; a removal that fails is logged.
 */
function useClaims(onAction: OnAction) {
  const [popup, setPopup] = useState({isVisible: false, text: ''});
  const after = useTimer();
  // A second tap would put a second gift into the cart.
  const [, alone] = useBusy();
  // Gives back undefined, so a claim that was rejected looks like one without an answer and takes
  // the same way to the error message.
  const warn = (error: unknown) => void console.warn('The gift was not changed:', error);

  async function claim({productId, variants: {id, price}}: LegacyFreeGiftProduct) {
    // Its card offers it until the service has answered about the new cart.
    if (storedLineOf({pid: String(productId), vid: String(id)})) return;
    appStorageApi().setState({source: 'IPA', widget: 'freeGiftWidget'});
    const answer = (await onAction(addAction(productId, id, {source: 'FreeGiftWidget'})).catch(warn)) as
      | CartActionResult
      | undefined;
    // Covers an answer that reports a failure and a missing one. The service's own message is
    // shown if there is one, and the general words otherwise.
    if (answer?.status !== 'success') {
      return tell(onAction, answer?.message || SOMETHING_WENT_WRONG);
    }
    // A gift can have a price, such as 1 instead of 0, and is then cheered as a special price and
    // not as free.
    setPopup({isVisible: true, text: price === 0 ? 'YAY! Free gift added to cart!' : 'Yay! You unlocked a special price!'});
    after(CHEER_MS, () => setPopup((shown) => ({...shown, isVisible: false})));
  }

  return {
    popup,
    claim: (gift: LegacyFreeGiftProduct) => alone(() => claim(gift)),
    remove: ({productId, variants, lineItemId}: LegacyFreeGiftProduct) =>
      alone(() => onAction(removeAction({pId: productId, vId: variants.id, lineItemId})).catch(warn)),
  };
}

/**
 * The first line is left out only when its opening text is empty. The second one is also left out
 * when its text is missing from the reply.
 */
function Headline({reply}: {reply: LegacyFreeGiftReply}) {
  return (
    <>
      {reply.HeaderText11 !== '' && (
        <Text style={[look.text, look.centred]}>
          {reply.HeaderText11}
          <Text style={look.bold}>{reply.HeaderText12}</Text>
          {reply.HeaderText13}
        </Text>
      )}
      {reply.HeaderText21 ? (
        <Text style={[look.small, look.centred]}>
          <Text style={look.bold}>{reply.HeaderText21}</Text>
          {reply.HeaderText22}
        </Text>
      ) : null}
    </>
  );
}

/**
 * The number is both the width and what a screen reader hears: 40 fills 40% of the track. A reply
 * without progress counts as 0.
 */
const ProgressBar = ({percent = 0}: {percent?: number}) => (
  <View accessibilityRole="progressbar" accessibilityLabel="Way to the next gift" aria-valuenow={percent} style={styles.track}>
    <View style={[styles.progress, {width: `${percent}%`}]} />
  </View>
);

/**
 * The hooks run before either early return, so the service is still asked in a shop that has
 * switched the gifts off, and the removals it wants are still made there.
 */
export function OlderGifts({onAction}: BlockViewProps) {
  const {reply, isLoading, cartValue} = useOlderGifts(onAction);
  const {popup, claim, remove} = useClaims(onAction);
  // This holds for the first answer only. Later questions leave the last reply on the screen, so
  // the cards do not give way to a spinner after each change of the cart. GiftsWaiting looks at
  // the setting itself and draws nothing where the gifts are off.
  if (isLoading) return <GiftsWaiting />;
  if (!reply || isSet(getSettings().disable_free_gift)) return null;
  return (
    <View style={[look.card, styles.panel]}>
      <Headline reply={reply} />
      <ProgressBar percent={reply.progressValue} />
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
        {reply.products?.map((gift) => (
          <FreeGiftProductCard
            key={gift.variants.id}
            gift={gift}
            cartValue={cartValue}
            isCartFull={Number(reply.NoOfGiftsUnlocked) <= Number(reply.freeGiftsInCart)}
            onClaim={() => claim(gift)}
            onRemove={() => remove(gift)}
          />
        ))}
      </ScrollView>
      <Modal visible={popup.isVisible} onClose={() => {}}>
        <View style={[look.card, styles.popup]}>
          <Glide from={{rotate: -20, y: 16}} to={{rotate: [0, 700], y: [0, 400]}}>
            <Image source={cheer} fit="contain" style={styles.cheer} />
          </Glide>
          <Text style={[look.title, look.centred, styles.cheerText]}>{popup.text}</Text>
        </View>
      </Modal>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {gap: spacing.nano, minHeight: 200, paddingVertical: spacing.base, borderWidth: 0, backgroundColor: color.light_green},
  track: {
    alignSelf: 'center',
    width: '92%',
    height: 6,
    marginVertical: spacing.small,
    overflow: 'hidden',
    borderRadius: 3,
    backgroundColor: color.white,
  },
  progress: {height: 6, borderRadius: 3, backgroundColor: '#28AA53'},
  cards: {alignItems: 'flex-start', gap: spacing.base, paddingHorizontal: spacing.base},
  popup: {alignItems: 'center', gap: spacing.base, width: '75%', padding: spacing.lg},
  cheer: {width: 120, height: 120},
  cheerText: {fontSize: 20},
});
