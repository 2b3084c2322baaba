/*
 * Draws the page on which a shopper picks a reason and cancels an order. The page keeps no state
 * of its own: the parameters of the block's action go into useCancellation, and what that hook
 * returns drives the bubbles, the comment box and the footer. Taps and typed text go back through
 * the hook's functions, and the next render shows the outcome.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {Image} from '#/platform/images';
import {StyleSheet, Text, View} from '#/platform/views';
import cancellationPicture from '../../design/pictures/orders/cancellation.svg';
import {spacing} from '../../design/tokens';
import {HeaderTitle, OrderHeader} from '../../orders/parts/header';
import {look} from '../../orders/parts/look';
import {ActionBar, ActionButton} from '../parts/action-bar';
import {Pill} from '../parts/choices';
import {Eased} from '../parts/eased';
import {form} from '../parts/look';
import {Screen} from '../parts/screen';
import {CommentBox, Heading, TextButton} from '../parts/texts';
import {openPolicy, paramsOf} from '../ways';
import {type CancelParams, useCancellation} from './use-cancellation';

/**
 * The bubble only reports a tap. Whether it is marked depends on the id comparison made by the
 * page, so two reasons with the same text stay apart.
 */
const ReasonBubbles = ({reason, isSelected, onSelect}: {reason: string; isSelected: boolean; onSelect(): void}) => (
  <Pill title={reason} isSelected={isSelected} onSelect={onSelect} minHeight={36} />
);

/**
 * Serves both as the visible heading and as the accessibility label of the comment box, so a
 * screen reader names the box just as the page does.
 */
const WHY = 'Why do you want to cancel?';

const CommentContainer = ({comment, onCommentChange}: {comment: string; onCommentChange(text: string): void}) => (
  <>
    <View style={form.band} />
    <View style={form.section}>
      <Heading title={WHY} />
      <CommentBox
        value={comment}
        onChangeText={onCommentChange}
        accessibilityLabel={WHY}
        placeholder="Tell us more about why you're canceling to help us improve"
      />
    </View>
  </>
);

/** Asks why an order is to be cancelled, and cancels it. */
export function CancelOrderReasonsV2({currentAction}: BlockViewProps) {
  // The order name may be absent. The subtitle is then left out, where "1007" would give "#1007",
  // so a lone "#" is not shown.
  const params = paramsOf<CancelParams>(currentAction);
  const cancellation = useCancellation(params);
  // While asksWhy is set, the spacer goes from 64 to 20 and the picture from 200 to 0, which frees
  // 244 for the comment box. The picture fades as well but stays mounted, so it can ease back when
  // another reason is chosen.
  const {asksWhy, isComplete} = cancellation;
  return (
    <Screen
      header={
        <OrderHeader
          headerComponent={<HeaderTitle title="Cancel order" subtitle={params.orderName && `#${params.orderName}`} />}
          endComponent={<TextButton title="VIEW POLICY" onPress={openPolicy} />}
        />
      }
      footer={
        <ActionBar>
          <ActionButton title="Go back" isLight disabled={!isComplete} onPress={cancellation.handleDontCancel} />
          <ActionButton title="Cancel Order" disabled={!isComplete} onPress={cancellation.handleCancelSuccess} />
        </ActionBar>
      }
    >
      <Eased to={{height: [asksWhy ? 20 : 64, 300]}} />
      <Eased to={{height: [asksWhy ? 0 : 200, 300], opacity: [asksWhy ? 0 : 1, 100]}}>
        <Image source={cancellationPicture} fit="contain" style={look.fill} />
      </Eased>
      <View style={form.section}>
        <View style={styles.question}>
          <Text accessibilityRole="header" style={[look.heading, look.centred]}>
            What are your reasons for cancellation?
          </Text>
          <Text style={[form.paragraph, look.centred]}>This will help us improve our service</Text>
        </View>
        <View accessibilityRole="radiogroup" style={styles.reasons}>
          {cancellation.reasons.map((reason) => (
            <ReasonBubbles
              key={reason.id}
              reason={reason.reason}
              isSelected={reason.id === cancellation.selectedId}
              onSelect={() => cancellation.handleReasonSelect(reason)}
            />
          ))}
        </View>
      </View>
      {asksWhy ? <CommentContainer comment={cancellation.comment} onCommentChange={cancellation.setComment} /> : null}
    </Screen>
  );
}

/**
 * Reasons differ in length, so the row wraps, and the gap parts bubbles both beside and below each
 * other.
 */
const styles = StyleSheet.create({
  question: {gap: spacing.nano},
  reasons: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: spacing.small, paddingVertical: spacing.small},
});
