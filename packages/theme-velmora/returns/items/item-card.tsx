/*
 * Draws one item of a return as a card: the goods, whether they can go back, and the shopper's
 * reason, photos and comment. The card keeps no answer of its own. It shows `answer` and reports
 * each change through `onAnswer`, so its owner decides what is drawn next. `isReasonSelected`
 * switches between the list of reasons and the chosen reason with photos and comment beneath it.
 */
import type {OnAction} from '#/corvana-core/types';
import {SwapCover} from '#/platform/overlays/cover';
import {View} from '#/platform/views';
import {look} from '../../orders/parts/look';
import {NonReturnableItemPolicyBanner, ReturnEligiblityV2} from '../eligibility/notices';
import type {ReturnLineItem} from '../lines';
import {ChosenReason, ReturnReason} from '../parts/choices';
import {form} from '../parts/look';
import {ItemFacts, ProductCard} from '../parts/product';
import {CommentBox, Heading, LONGEST_COMMENT} from '../parts/texts';
import {UploadImageV2} from '../photos/upload-image-v2';
import {usePhotoUpload} from '../photos/use-photo-upload';
import type {ItemAnswer, ItemTerms} from './answers';

const COMMENTS = 'Comments (optional)';

const TextAreaV2 = ({text, onChange}: {text: string; onChange(text: string): void}) => (
  <CommentBox
    value={text}
    onChangeText={onChange}
    maxLength={LONGEST_COMMENT}
    minHeight={80}
    accessibilityLabel={COMMENTS}
    placeholder="Enter your comment here ...."
  />
);

interface ItemCardProps {
  fullItem: ReturnLineItem;
  size: string | undefined;
  itemCount: number | undefined;
  /**
   * While this is undefined neither notice is drawn and the list of reasons is empty, since
   * `returnable` is compared with true and with false separately.
   */
  terms: ItemTerms | undefined;
  eligibilityDate: string | undefined;
  answer: ItemAnswer;
  /** Uploads end late, so a change is made to the answer as it is by then. */
  onAnswer(change: (answer: ItemAnswer) => Partial<ItemAnswer>): void;
  onAction: OnAction;
}

/** One item with its reason, photos and comment. */
export function ReturnItemWidgetV2({
  fullItem,
  size,
  itemCount,
  terms,
  eligibilityDate,
  answer,
  onAnswer,
  onAction,
}: ItemCardProps) {
  // Photo changes come as functions of the list and are applied to the images the answer holds at
  // that moment. With a list captured at render, two uploads that end one after the other could
  // drop each other's photo.
  const upload = usePhotoUpload('current', (change) => onAnswer(({images}) => ({images: change(images)})), onAction);
  // For parts that do not depend on the earlier answer. CHANGE sets only `isReasonSelected`, so
  // the old reason stays marked in the list, and photos and comment show again once a reason is
  // tapped.
  const set = (part: Partial<ItemAnswer>) => onAnswer(() => part);
  return (
    <View style={form.box}>
      <View style={form.beside}>
        <ProductCard imageUrl={fullItem.variant.image?.url} quantity={itemCount} isOpen />
        <ItemFacts title={fullItem.title} size={size} lines={3} />
      </View>
      {terms?.returnable === true ? <ReturnEligiblityV2 date={eligibilityDate} /> : null}
      {terms?.returnable === false ? <NonReturnableItemPolicyBanner /> : null}
      <View style={look.divider} />
      <Heading title="Select Reason" isRequired />
      {answer.isReasonSelected && answer.reason ? (
        <>
          <ChosenReason reason={answer.reason.name} onChange={() => set({isReasonSelected: false})} />
          <View style={look.divider} />
          <UploadImageV2 images={answer.images} upload={upload} />
          <Heading title={COMMENTS} />
          <TextAreaV2 text={answer.description ?? ''} onChange={(description) => set({description})} />
        </>
      ) : (
        <View accessibilityRole="radiogroup">
          {terms?.reasons?.map((reason) => (
            <ReturnReason
              key={reason.id ?? `${reason.clickpostReasonId} ${reason.name}`}
              reason={reason.name}
              isSelected={reason.name === answer.reason?.name}
              onPress={() => set({reason, isReasonSelected: true})}
            />
          ))}
        </View>
      )}
      <SwapCover control={answer.isReasonSelected} />
    </View>
  );
}
