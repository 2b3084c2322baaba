/*
 * Collects a reason and photos for each chosen item on one page, then passes them to the review.
 * The items come from the page's parameters, with repeated lines joined, and the shop's terms for
 * them are fetched together. The answers are held here by variant id; each card gets its own
 * answer and sends back changes. CONTINUE works once every item has a selected reason and at least
 * one photo.
 */
import {useState} from 'react';
import {useAnswer} from '#/corvana-core/state/use-answer';
import type {BlockViewProps} from '#/corvana-core/types';
import {View} from '#/platform/views';
import {openPage} from '../../shell/ways';
import type {ByVariant} from '../lines';
import {BottomButton} from '../parts/bottom-button';
import {form} from '../parts/look';
import {ReturnHeader, Screen} from '../parts/screen';
import {useStoredOrder} from '../stored-order';
import {paramsOf} from '../ways';
import {
  answersForReview,
  type ChosenItems,
  fetchDataForItems,
  type ItemAnswer,
  isFormValid,
  joinChosenItems,
  NO_ANSWER,
} from './answers';
import {ReturnItemWidgetV2} from './item-card';

/** Asks of each chosen item why it goes back, and for photos of it. */
export function ReturnOrderFlowV2({currentAction, onAction}: BlockViewProps) {
  const params = paramsOf<ChosenItems>(currentAction);
  const {sizes, skus, return_request_id} = params;
  const {selectedItems, itemCount} = joinChosenItems(params);
  const {orderId, awbNumber, expiryDate} = useStoredOrder();
  const {answer: terms} = useAnswer(selectedItems, () => fetchDataForItems(selectedItems), 'Error fetching data for item:');
  const [answers, setAnswers] = useState<ByVariant<ItemAnswer>>({});
  const isValid = isFormValid(selectedItems, answers);

  function changeAnswer(id: string, change: (answer: ItemAnswer) => Partial<ItemAnswer>) {
    // The change is worked out from the newest state, not from the answer last drawn, so two
    // changes in quick succession, such as photos that finish uploading, don't overwrite each
    // other.
    setAnswers((all) => {
      const before = all[id] ?? NO_ANSWER;
      // Builds a new object, because NO_ANSWER is shared by all items without an answer and must
      // not be altered.
      return {...all, [id]: {...before, ...change(before)}};
    });
  }

  function openReview() {
    // Tested first because Number(null) is 0, which would look like a real id; NaN stands for a
    // return that isn't a retry.
    const rejected = return_request_id ? Number(return_request_id) : Number.NaN;
    const chosen = {orderId, selectedItems, itemCount, sizes, skus, awbNumber};
    openPage('ReturnReviewV2', {...chosen, ...answersForReview(answers), return_request_id: rejected});
  }

  return (
    <Screen
      header={<ReturnHeader orderId={orderId} />}
      footer={<BottomButton title="CONTINUE" havingShadow disabled={!isValid} onPress={isValid ? openReview : undefined} />}
    >
      <View style={form.section}>
        {selectedItems.map((line) => {
          const {id} = line.variant;
          return (
            <ReturnItemWidgetV2
              key={id}
              fullItem={line}
              size={sizes?.[id]}
              itemCount={itemCount[id]}
              terms={terms?.[id]}
              eligibilityDate={expiryDate}
              answer={answers[id] ?? NO_ANSWER}
              onAnswer={(change) => changeAnswer(id, change)}
              onAction={onAction}
            />
          );
        })}
      </View>
    </Screen>
  );
}
