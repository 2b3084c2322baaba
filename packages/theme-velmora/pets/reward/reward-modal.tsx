/** The welcome coupon, handed over once on the home page, after a new customer has saved a pet. */
import {useEffect, useRef, useState} from 'react';
import {isExactlyOne} from '#/corvana-core/settings/readings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {getUser, useUser} from '#/corvana-core/state/user';
import {laterView} from '#/platform/later';
import {useIsFocused} from '#/platform/navigation';
import {trackBoth} from '../../analytics/track';
import {onboardingRevampApiRequests} from '../../backend/pets';
import {fetchPageTexts, findPageText, PAGE} from '../../onboarding/page-texts';
import {onboardingSource} from '../../onboarding/source';
import {getSettings} from '../../settings/settings';
import {numericCustomerId} from '../../shell/customer-id';
import type {RewardSheetProps} from './reward-sheet.later';

const RewardSheet = laterView<RewardSheetProps>(() => import('./reward-sheet.later'), {standIn: () => null});

const logged = (label: string) => (error: unknown) => void console.error(label, error);

/** What fails counts as empty. */
async function loadReward() {
  const customerId = numericCustomerId();
  const pincode = appStorageApi().getState().localPinCode as string | undefined;
  const [texts, pets, offers] = await Promise.all([
    fetchPageTexts().catch(logged('Error fetching dynamic text:')),
    onboardingRevampApiRequests.getPetsDetails(customerId).catch(logged('error')),
    onboardingRevampApiRequests.getCouponsForRewardModal({email: getUser()?.email, pincode}).catch(logged('error')),
  ]);
  return {
    customerId,
    texts: findPageText(texts ?? [], PAGE.reward),
    hasPets: Boolean(pets?.response?.length),
    coupon: offers?.coupons?.[0],
  };
}

/** Set when the first pets are saved, and taken back only here. */
const isRewardDue = () => appStorageApi().getState().is_onboarding_completed === true;

const track = (event: string) => trackBoth(event, {source: onboardingSource()});

export function RewardModal() {
  const {user} = useUser();
  const {answer: reward} = useAnswer([], loadReward);
  // Nothing until it is first shown: most home pages never need the sheet's file.
  const [isVisible, setVisible] = useState<boolean>();
  const isViewedSent = useRef(false);
  const isInFront = useIsFocused();

  const {showNewOnboardingFlow, showRewardModal} = getSettings();
  const isSwitchedOn = isExactlyOne(showNewOnboardingFlow) && isExactlyOne(showRewardModal);
  const firstName = user?.firstName;
  // The coupon is personal: it is not for whoever signs in next.
  const coupon = isSwitchedOn && firstName && reward?.hasPets && reward.customerId === numericCustomerId(user) && reward.coupon;

  useEffect(() => {
    if (!coupon || !isInFront || !isRewardDue()) return;
    setVisible(true);
    if (!isViewedSent.current) track('reward_popup_viewed');
    isViewedSent.current = true;
  }, [coupon, isInFront]);

  function close() {
    // The sheet can still be tapped on its way out.
    if (isRewardDue()) {
      track('reward_popup_closed');
      track('onboarding_completed');
      appStorageApi().setState({is_onboarding_completed: false});
    }
    setVisible(false);
  }

  if (!coupon || isVisible === undefined) return null;
  return <RewardSheet visible={isVisible} onClose={close} coupon={coupon} firstName={firstName} texts={reward.texts} />;
}
