/** The classic flow asks one thing after the other: the reason, its issue where it has some, photos, a description. */
import {useEffect, useState} from 'react';
import {analytics} from '#/corvana-core/analytics/analytics';
import {useAnswer} from '#/corvana-core/state/use-answer';
import type {AnyRecord, OnAction} from '#/corvana-core/types';
import {engagement} from '#/platform/engagement';
import {useWhileFocused} from '#/platform/navigation';
import {openPage} from '../../shell/ways';
import {
  categoryOf,
  fetchProductReturnable,
  fetchReturnReasons,
  type IssueDetail,
  isReturnableValue,
  type ReturnReasonOption,
} from '../eligibility/service';
import {type ByVariant, numericId, type ReturnVariant} from '../lines';
import {MORE_PHOTOS} from '../photos/photo-section';
import {type ReturnImageRecord, usePhotoUpload} from '../photos/use-photo-upload';
import {storeForNextPage, useStoredOrder} from '../stored-order';

/** Each step is also the heading of its section. */
export const STEP = {
  reason: 'Select Reason',
  issue: 'Select issue detail',
  firstPhoto: "Upload images for your product's issue",
  description: MORE_PHOTOS,
} as const;

export type ReturnFlowStep = (typeof STEP)[keyof typeof STEP];

export interface ChosenItem {
  variant: ReturnVariant & {itemName?: string};
  count: number;
  sizes: ByVariant<string>;
  skus: ByVariant<string>;
}

/** The engagement SDK knows the classic flow's events as "return_reason_selected" and the like. */
export function trackStep(event: string, properties: AnyRecord): void {
  analytics.track(event, properties);
  engagement.track(event.toLowerCase().replaceAll(' ', '_'), properties);
}

/** The notice follows the first answer and does not wait for the reasons. */
function useTerms(productId = '') {
  const failure = 'The reasons for a return did not come:';
  const {answer: terms} = useAnswer([productId], async () => ({value: await fetchProductReturnable(productId)}), failure);
  const category = terms && categoryOf(terms.value);
  const {answer: reasons} = useAnswer(category, async () => (await fetchReturnReasons(category!)).data, failure);
  return {isReturnable: isReturnableValue(terms?.value), reasons};
}

export function useReturnSteps({variant, count, skus}: Partial<ChosenItem>, onAction: OnAction) {
  const {orderId, parsedProductId} = useStoredOrder();
  const {isReturnable, reasons} = useTerms(variant?.product?.id);
  const [step, setStep] = useState<ReturnFlowStep>(STEP.reason);
  const [reason, setReason] = useState('');
  const [issueDetail, setIssueDetail] = useState('');
  const [description, setDescription] = useState('');
  const [images, setImages] = useState<ReturnImageRecord[]>([]);
  const [showsError, setShowsError] = useState(false);
  const upload = usePhotoUpload('classic', setImages, onAction);
  const issuesOf = (name: string) => reasons?.find((one) => one.name === name)?.subReasons ?? [];
  const issues = issuesOf(reason);

  // Beneath another return the answer waits: it would be stored for that one.
  const returnable = useWhileFocused(isReturnable);
  useEffect(() => storeForNextPage({returnable, skus}), [returnable, skus]);

  useEffect(() => {
    if (images.length === 0) return;
    setStep((now) => (now === STEP.firstPhoto ? STEP.description : now));
    setShowsError(false);
  }, [images]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: it is told again with each change while the step lasts
  useEffect(() => {
    if (step !== STEP.firstPhoto) return;
    trackStep('Return Reason Selected', {
      transaction_id: orderId,
      product_id: parsedProductId,
      variant_id: numericId(variant?.id),
      reason,
      sub_reason: issueDetail,
    });
  }, [step, upload.isBusy, upload.isSheetOpen, images, showsError]);

  function goTo(next: ReturnFlowStep) {
    setStep(next === STEP.firstPhoto && images.length > 0 ? STEP.description : next);
    setShowsError(false);
  }

  function chooseReason({name, clickpostReasonId}: ReturnReasonOption) {
    storeForNextPage({clickpostReasonId});
    if (name !== reason) {
      // An issue belongs to its reason, and the stored one may be that of an earlier return.
      setIssueDetail('');
      storeForNextPage({returnReasonId: ''});
    }
    setReason(name);
    goTo(issuesOf(name).length > 0 ? STEP.issue : STEP.firstPhoto);
  }

  function chooseIssue(issue: IssueDetail) {
    storeForNextPage({returnReasonId: issue['Reason Id']});
    setIssueDetail(issue.Reasons);
    goTo(STEP.firstPhoto);
  }

  const isComplete = Boolean(reason && (issueDetail || issues.length === 0) && images.length > 0 && description);

  function goOn() {
    setShowsError(!isComplete);
    if (!isComplete) return;
    const answers = {reason, issueDetail, variant, count, description, images};
    openPage('ConfirmReturn', {title: 'Confirm Return', ...answers, resetNavigation: true});
  }

  const photos = {images, upload, description, setDescription};
  return {
    isReturnable,
    reasons,
    issues,
    step,
    reason,
    issueDetail,
    photos,
    showsError,
    isComplete,
    goTo,
    chooseReason,
    chooseIssue,
    goOn,
  };
}
