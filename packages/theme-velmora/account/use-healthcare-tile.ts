import {useAnswer} from '#/corvana-core/state/use-answer';
import {useUser} from '#/corvana-core/state/user';
import {getFromBackend, type Wrapped} from '../backend/client';

export interface HealthcareTileRecord {
  showButton?: unknown;
  ButtonText?: string;
  buttonDescription?: string;
  buttonIcon?: string;
  pageTitle?: string;
  ButtonLink?: string;
}

/** The backend takes the phone as it is stored, its "+" not encoded. */
async function fetchConsultationData(phone: string) {
  const path = `/customer/show-healthcare-my-account-page?phoneNumber=${phone}`;
  return (await getFromBackend<Wrapped<Wrapped<HealthcareTileRecord>>>(path))?.response?.response;
}

/** The way to the customer's consultations, where the backend has one for them. It goes with the customer. */
export function useHealthcareTile(): HealthcareTileRecord | undefined {
  const {user, isLoggedin} = useUser();
  const {id, phone} = user ?? {};
  const {answer: record} = useAnswer(
    isLoggedin && phone && [id, phone],
    () => fetchConsultationData(phone!),
    'Error fetching consultation data:',
  );
  return record?.showButton ? record : undefined;
}
