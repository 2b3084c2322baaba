/** What blocks on different screens share. None of it outlives the run. */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord, OnAction} from '#/corvana-core/types';
import {createStore, type Store} from '#/platform/state';
import {forgetAddressFlow} from '../addresses/map-flow/stores';
import {forgetStoredOrder} from '../returns/stored-order';

/** A store whose operations are among its members, where a selector can pick them. */
function storeWith<State extends object, Operations extends object>(
  initial: State,
  operations: (set: Store<State>['setState']) => Operations,
): Store<State & Operations> {
  const store: Store<State & Operations> = createStore({...initial, ...operations((change) => store.setState(change as never))});
  return store;
}

/** The category chip that was last applied on a collection page. */
export const useLastAppliedFilterStore = storeWith({} as {lastAppliedFilter?: unknown}, (set) => ({
  setLastAppliedFilter: (lastAppliedFilter?: unknown) => set({lastAppliedFilter}),
}));

/** How often the recommendation sheet has opened after an add, by recommendation tag. */
export const usePageStateStore = storeWith({countVariant: {} as Record<string, number>}, (set) => ({
  setCountVariant: (key: string, count: number) => set(({countVariant}) => ({countVariant: {...countVariant, [key]: count}})),
}));

export const useOrderListStateStore = storeWith({orderListState: {} as AnyRecord, prevIndex: 0}, (set) => ({
  setOrderListState: (members: AnyRecord) => set(({orderListState}) => ({orderListState: {...orderListState, ...members}})),
  setPrevIndex: (prevIndex: number) => set({prevIndex}),
}));

export interface PetProfileData extends Record<'firstname' | 'petbreed' | 'petspecies' | 'state' | 'city' | 'petname', string> {
  lastname?: string;
  email?: string;
  /** The pet of a customer who has exactly one. */
  petDetails?: unknown[];
}

export type PetDetailsLists = Record<'petNames' | 'petBreeds' | 'petSpecies', string[]>;

const noPets: {petProfileData: PetProfileData; petDetailsLists: PetDetailsLists} = {
  petProfileData: {firstname: '', petbreed: '', petspecies: '', state: '', city: '', petname: ''},
  petDetailsLists: {petNames: [], petBreeds: [], petSpecies: []},
};

export const userPetProfileStore = storeWith(noPets, (set) => ({
  setPetProfileData: (members: Partial<PetProfileData>) =>
    set(({petProfileData}) => ({petProfileData: {...petProfileData, ...members}})),
  setPetDetailsLists: (members: Partial<PetDetailsLists>) =>
    set(({petDetailsLists}) => ({petDetailsLists: {...petDetailsLists, ...members}})),
}));

/** `addressState` tells whether an address is chosen; the empty record of the start counts as yes. */
const noAddress = {addressState: {} as AnyRecord | boolean, showAddressModal: false, addressDetails: {} as AnyRecord};

/** The delivery address chosen for the checkout. */
export const useAddressStateStore = storeWith(noAddress, (set) => ({
  setAddressState: (members: AnyRecord) =>
    set(({addressState}) => ({addressState: {...(addressState as AnyRecord), ...members}})),
  setAddressDetails: (members: AnyRecord) => set(({addressDetails}) => ({addressDetails: {...addressDetails, ...members}})),
}));

/** The next customer must neither be greeted with the last one's pets nor order to their address. */
export function forgetCustomer(): void {
  userPetProfileStore.setState(noPets);
  useAddressStateStore.setState(noAddress);
  forgetAddressFlow();
  forgetStoredOrder();
  // The device is probably still there, but the next customer's own address says it better.
  appStorageApi().setState(({localPinCode}) => ({
    setCartAddress: false,
    isAutoPincodeFetched: Boolean(localPinCode),
    healthcareTile: undefined,
  }));
}

/** The cart's payable total after discounts and the sum of its fees, as the price summary has worked them out. */
export const totalUpdatedPrice = storeWith({totalPriceUpdated: 0, totalVariousFees: 0, isVariousFeesLoading: false}, (set) => ({
  setTotalPriceUpdated: (totalPriceUpdated: number) => set({totalPriceUpdated}),
  setTotalVariousFees: (totalVariousFees: number) => set({totalVariousFees}),
  setIsVariousFeesLoading: (isVariousFeesLoading: boolean) => set({isVariousFeesLoading}),
}));

export const useViewCartStateStore = storeWith({isViewCartActive: false, showViewCartAnimation: true}, (set) => ({
  setIsViewCartActive: (isViewCartActive: boolean) => set({isViewCartActive}),
  setShowViewCartAnimation: (showViewCartAnimation: boolean) => set({showViewCartAnimation}),
}));

/** For the view-cart bar's nudge: coupons that are not yet unlocked, and coupons to show. */
export const useViewCartApiVariables = storeWith({disabledCouponLength: 0, couponDisplayCount: 0}, (set) => ({
  setDisabledCouponsLength: (disabledCouponLength: number) => set({disabledCouponLength}),
  setCouponDisplayCount: (couponDisplayCount: number) => set({couponDisplayCount}),
}));

/** The cart's total at the last nudge, and what was then missing for the next coupon. */
export const usePreviousCartAmountStore = storeWith({previousCartAmount: 0, requiredAmountToUnlockCoupon: 0}, (set) => ({
  updateState: set,
}));

/** The sheet that follows an add on the product page. */
export const useProductRecommendationStore = storeWith(
  {
    showProductRecommendationModal: false,
    setFunctionOpenProductRecommendationsModal: null as ((isOpen: boolean) => void) | null,
    productData: null as unknown,
    selectedVariantId: null as string | null,
    propsStorage: null as (AnyRecord & {onAction?: OnAction}) | null,
  },
  (set) => ({updateState: set}),
);
