import {oneRupeeStore, variousFees} from './cart';
import {ipData} from './ip-location';
import {cancellationReasons, postOrderRevamp, rescheduleDelivery} from './orders';
import {onboardingRevampApiRequests, petDetails} from './pets';
import {metafields, pdp} from './products';
import {loggly, nudge} from './reports';
import {healthcare} from './vets';

/** All that the theme asks of the shop's services, by feature. */
export const shopBackendApi = {
  rescheduleDelivery,
  variousFees,
  cancellationReasons,
  postOrderRevamp,
  onboardingRevamp: onboardingRevampApiRequests,
  pdp,
  metafields,
  oneRupeeStore,
  healthcare,
  ipData,
  petDetails,
  nudge,
  loggly,
};
