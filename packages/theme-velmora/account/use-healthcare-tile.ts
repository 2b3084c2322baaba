import {useEffect, useReducer} from 'react';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {useUser} from '#/corvana-core/state/user';
import {useReturn} from '#/platform/navigation';
import {getFromBackend, type Wrapped} from '../backend/client';

export interface HealthcareTileRecord {
  showButton?: unknown;
  ButtonText?: string;
  buttonDescription?: string;
  buttonIcon?: string;
  pageTitle?: string;
  ButtonLink?: string;
}

/** Stays on the device: the next start then shows the entry, or none, before the backend has answered. */
interface Known {
  customer: string;
  record: HealthcareTileRecord;
}

/** The backend takes the phone as it is stored, its "+" not encoded. */
async function fetchConsultationData(phone: string) {
  const path = `/customer/show-healthcare-my-account-page?phoneNumber=${phone}`;
  return (await getFromBackend<Wrapped<Wrapped<HealthcareTileRecord>>>(path))?.response?.response;
}

/**
 * The way to the customer's consultations, where the backend has one for them. It goes with the customer. A new pet or a booking
 * can bring it, so each return asks again. Only the first answer about a customer is ever awaited, and after a failure none.
 */
export function useHealthcareTile(): {record?: HealthcareTileRecord; isAwaited: boolean} {
  const {user, isLoggedin} = useUser();
  const {id, phone} = user ?? {};
  const known = useAppStorage(({healthcareTile}) => healthcareTile as Known | undefined);
  const shown = isLoggedin && known?.customer === id ? known?.record : undefined;
  const [returns, countReturn] = useReducer((count: number) => count + 1, 0);
  const {answer, error, isAwaited} = useAnswer(
    isLoggedin && phone && [id, phone, returns],
    async () => (await fetchConsultationData(phone!)) ?? shown ?? {},
    'Error fetching consultation data:',
  );
  useReturn(isAwaited ? undefined : countReturn);
  useEffect(() => {
    if (id && answer) appStorageApi().setState({healthcareTile: {customer: id, record: answer} satisfies Known});
  }, [id, answer]);
  const record = answer ?? shown;
  return {record: record?.showButton ? record : undefined, isAwaited: isAwaited && !record && !error};
}
