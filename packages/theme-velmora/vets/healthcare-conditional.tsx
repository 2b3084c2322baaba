import {createContext, memo, useEffect, useMemo, useState} from 'react';
import {useAddress} from '#/commerce/addresses/book/use-address';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import type {BlockViewProps} from '#/corvana-core/types';
import {RowCover, SwapCover} from '#/platform/overlays/cover';
import {useTimer} from '#/platform/time';
import {Skeleton, StyleSheet, View} from '#/platform/views';
import {ipData} from '../backend/ip-location';
import {GET_ALL_CLINICS, healthcare} from '../backend/vets';
import {PlainBlocks} from '../design/plain-blocks';
import {spacing} from '../design/tokens';
import {useLocationTriple} from './location';
import {useCachedAnswer} from './use-cached-answer';

/** The list is absent while the backend has not told it. */
export const ServiceBlocksContext = createContext<{serviceableClinicTypeList?: (string | undefined)[]}>({
  serviceableClinicTypeList: [],
});

type AddressBook = Partial<Pick<ReturnType<typeof useAddress>, 'addressList' | 'defaultAddressID'>>;

/** Loaded once for all the cards of a page. */
export const AddressBookContext = createContext<AddressBook>({});

const AT_MOST = 3000;

const Awaited = () => (
  <View testID="vet-care-skeleton" style={styles.awaited}>
    {[0, 1, 2].map((card) => (
      <Skeleton key={card} style={styles.card} />
    ))}
  </View>
);

/**
 * Tells the service cards inside which kinds of care reach the shopper's pincode. Until that is known, or cannot be known, nothing
 * is shown that a card could push away; for three seconds at most, since the page can also be used without the cards.
 */
export const HealthcareConditionalBlock = memo(function HealthcareConditionalBlock({innerBlocks}: BlockViewProps) {
  const {postalCode} = useLocationTriple();
  const lacksPosition = useAppStorage(({latitude, longitude}) => !latitude || !longitude);
  useCachedAnswer(['GET_IP_DATA'], ipData.getIPData, lacksPosition);

  const {answer: types, isAwaited} = useCachedAnswer([GET_ALL_CLINICS, postalCode], async () => {
    const clinics = (await healthcare.getAllClinics(postalCode))?.data;
    return Array.isArray(clinics) ? clinics.map((clinic) => clinic?.type) : [];
  });
  const [isLate, setLate] = useState(false);
  const after = useTimer();
  useEffect(() => (isAwaited ? after(AT_MOST, () => setLate(true)) : undefined), [isAwaited, after]);
  const services = useMemo(() => ({serviceableClinicTypeList: types}), [types]);

  const {addressList, defaultAddressID} = useAddress();
  const addressBook = useMemo(() => ({addressList, defaultAddressID}), [addressList, defaultAddressID]);

  return (
    <ServiceBlocksContext value={services}>
      <AddressBookContext value={addressBook}>
        {isAwaited && !isLate ? (
          <Awaited />
        ) : (
          <View>
            <PlainBlocks blocks={innerBlocks} />
            {isLate ? <RowCover place={types ? 1 : 0} /> : <SwapCover control={Boolean(types)} />}
          </View>
        )}
      </AddressBookContext>
    </ServiceBlocksContext>
  );
});

const styles = StyleSheet.create({
  awaited: {gap: spacing.base, padding: spacing.base},
  card: {height: 160, borderRadius: 16},
});
