/*
 * Draws the classic return flow for one item, from the reason through its issue to the photos and
 * the description. The state and the moves between steps live in useReturnSteps; the page chooses
 * its sections by the current step and passes taps back to the hook. Answered steps shrink to a
 * short row with a way back, and the open step is drawn below them. The footer's CONTINUE calls
 * the hook's goOn, which either opens the confirmation or turns on the error for the current step.
 */
import type {ReactNode} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {SwapCover} from '#/platform/overlays/cover';
import {StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import {look} from '../../orders/parts/look';
import {NonReturnableItems, ReturnEligibility} from '../eligibility/notices';
import {BottomButton} from '../parts/bottom-button';
import {ChosenReason, ReturnReason} from '../parts/choices';
import {form} from '../parts/look';
import {Screen} from '../parts/screen';
import {Heading} from '../parts/texts';
import {UploadImage} from '../photos/upload-image';
import {useStoredOrder} from '../stored-order';
import {paramsOf} from '../ways';
import {ReturnedItemDetails} from './item-details';
import {type ChosenItem, type ReturnFlowStep, STEP, useReturnSteps} from './use-return-steps';

const NO_REASON = 'Please select the reason to proceed';

/**
 * Typed by ReturnFlowStep, so a step added to STEP won't compile until it has a message here.
 */
const MISSING: Record<ReturnFlowStep, string> = {
  [STEP.reason]: NO_REASON,
  [STEP.issue]: NO_REASON,
  [STEP.firstPhoto]: 'Upload image to proceed',
  [STEP.description]: 'Describe the issue to proceed',
};

const ErrorMessage = ({step}: {step: ReturnFlowStep}) => (
  <Text accessibilityRole="alert" style={styles.error}>
    {MISSING[step]}
  </Text>
);

/**
 * The step's value doubles as the heading, so changing a text in STEP changes what is shown here.
 */
const SelectReason = ({step, children}: {step: ReturnFlowStep; children: ReactNode}) => (
  <View style={[form.section, styles.step]}>
    <Heading title={step} isRequired />
    <View accessibilityRole="radiogroup">{children}</View>
  </View>
);

/**
 * An answered step. Changing it calls goTo, which moves the step but clears no answer. An issue is
 * dropped only when a different reason is then chosen.
 */
const ReasonMini = ({step, text, goTo}: {step: ReturnFlowStep; text: string; goTo(step: ReturnFlowStep): void}) => (
  <>
    <View style={[form.section, styles.step]}>
      <Heading title={step} isRequired />
      <ChosenReason reason={text} onChange={() => goTo(step)} />
    </View>
    <View style={look.divider} />
  </>
);

/** Asks why the one chosen item goes back, and for photos of it. */
export function ReturnOrderFlow({currentAction, onAction}: BlockViewProps) {
  // The parameters come from the page before and are read as possibly absent, hence the optional
  // access to variant and sizes below.
  const item = paramsOf<ChosenItem>(currentAction);
  const {variant, sizes, count} = item;
  const {expiryDate} = useStoredOrder();
  // Owns all answers of the flow. They last as long as this page is mounted; only the ids that
  // later pages need are also put into the stored order.
  const flow = useReturnSteps(item, onAction);
  const {step, reasons, issues, goTo} = flow;
  // Both steps draw the same UploadImage at the same place, so it stays mounted when the first
  // photo moves the flow from firstPhoto to description; just its heading changes.
  const isAtPhotos = step === STEP.firstPhoto || step === STEP.description;
  const band = <View style={form.band} />;

  // The reason row appears once the flow has left the first step, the issue row only at the photos
  // and only if the reason has issues. At the issue step, then, the reason is short and the issues
  // are open. For a reason without issues, the photos follow the reason row directly.
  return (
    <Screen
      footer={
        <>
          {flow.showsError ? <ErrorMessage step={step} /> : null}
          <BottomButton title="CONTINUE" disabled={!flow.isComplete} onPress={flow.goOn} />
        </>
      }
    >
      {flow.isReturnable ? null : (
        <>
          <NonReturnableItems />
          {band}
        </>
      )}
      <View style={form.section}>
        <ReturnedItemDetails
          imageUrl={variant?.image?.url}
          name={variant?.itemName}
          size={variant && sizes?.[variant.id]}
          quantity={count}
        />
      </View>
      {band}
      {flow.isReturnable ? (
        <>
          <ReturnEligibility date={expiryDate} />
          {band}
        </>
      ) : null}
      {step === STEP.reason ? null : <ReasonMini step={STEP.reason} text={flow.reason} goTo={goTo} />}
      {isAtPhotos && issues.length > 0 ? <ReasonMini step={STEP.issue} text={flow.issueDetail} goTo={goTo} /> : null}
      {step === STEP.reason && reasons ? (
        <SelectReason step={step}>
          {reasons.map((reason) => (
            <ReturnReason
              key={reason.id ?? `${reason.clickpostReasonId} ${reason.name}`}
              reason={reason.name}
              isSelected={false}
              onPress={() => flow.chooseReason(reason)}
            />
          ))}
        </SelectReason>
      ) : null}
      {step === STEP.issue ? (
        <SelectReason step={step}>
          {issues.map((issue) => (
            <ReturnReason
              key={issue['Reason Id']}
              reason={issue.Reasons}
              isSelected={issue.Reasons === flow.issueDetail}
              onPress={() => flow.chooseIssue(issue)}
            />
          ))}
        </SelectReason>
      ) : null}
      {isAtPhotos ? <UploadImage heading={step} {...flow.photos} /> : null}
      {/* The issues come to the place of the reasons: a second quick tap would choose one unread. */}
      <SwapCover control={step} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  step: {gap: spacing.nano, paddingBottom: spacing.small},
  error: {
    ...face('medium', 'small', color.dark_red),
    padding: spacing.base,
    textAlign: 'center',
    backgroundColor: color.light_red,
  },
});
