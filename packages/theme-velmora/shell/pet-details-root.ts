import {useEffect} from 'react';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {useUser} from '#/corvana-core/state/user';
import {useQuery} from '#/platform/query';
import {type CustomerPetDetails, PET_DETAILS_QUERY_KEY, petDetails} from '../backend/pets';
import {forgetMissingBxgyProduct} from '../coupons/bxgy';
import {forgetCustomer, userPetProfileStore} from '../stores/stores';
import {numericCustomerId} from './customer-id';

function keep({customerResponse: customer, Pets}: CustomerPetDetails): void {
  const pets = Pets ?? [];
  const {setPetProfileData, setPetDetailsLists} = userPetProfileStore.getState();
  setPetProfileData({
    firstname: customer?.first_name ?? '',
    lastname: customer?.last_name ?? '',
    email: customer?.email ?? '',
    city: customer?.addresses?.[0]?.city ?? '',
    state: customer?.addresses?.[0]?.province ?? '',
    petDetails: pets.length === 1 ? pets : [],
  });
  setPetDetailsLists({
    petNames: pets.map(({name}) => name ?? ''),
    petBreeds: pets.map(({breedName}) => breedName ?? ''),
    petSpecies: pets.map(({speciesName}) => speciesName ?? ''),
  });
}

/** At the very change, before any screen draws for the next customer. A guest who signs in keeps what they chose. */
function forgetCustomerWhoLeaves() {
  let known = numericCustomerId();
  return appStorageApi().subscribe(() => {
    const left = known;
    known = numericCustomerId();
    if (!left || left === known) return;
    forgetCustomer();
    // The coupon's free product goes with their cart, but that stays where the shop has ended the sign-in.
    void forgetMissingBxgyProduct();
  });
}

/** Keeps the signed-in customer's name and pets at hand for the whole run. Draws nothing. */
export function PetDetailsRootComponent() {
  const {user, isLoggedin} = useUser();
  const customerId = numericCustomerId(user);
  const {data, error} = useQuery({
    // The home page greets by the name, which the account page can change.
    queryKey: [PET_DETAILS_QUERY_KEY, customerId, {firstName: user?.firstName, lastName: user?.lastName}],
    queryFn: () => petDetails.getCustomerPetDetails(customerId),
    retry: 5,
  });

  useEffect(forgetCustomerWhoLeaves, []);
  useEffect(() => {
    if (data && isLoggedin && customerId === numericCustomerId()) keep(data);
  }, [data, isLoggedin, customerId]);
  useEffect(() => {
    if (error) console.error('Error fetching pet details:', error);
  }, [error]);
  return null;
}
