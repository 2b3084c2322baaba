/*
 * Gives one address card its default mark, its busy states and its delete, select and edit
 * operations. Selecting and editing go out as actions through `onAction`, while deleting asks the
 * store directly. After a deletion or a selection the page's `refetchCount` is raised, which makes
 * `useAddress` on that page reload the address book.
 */
import {usePageStateApi} from '#/corvana-core/state/page-state';
import type {OnAction} from '#/corvana-core/types';
import {useLoading} from '#/corvana-ui/buttons/use-loading';
import type {AddressEdge, CustomerAddressNode} from './mailing-address';
import {deliverTo, type SelectOptions} from './use-address';
import {deleteSavedAddress} from './use-address-list';

export interface AddressItemProps {
  address: CustomerAddressNode | AddressEdge;
  onAction?: OnAction;
  defaultAddressID?: string;
}

/** One card of a list of addresses. */
export function useAddressItem({address: given, onAction, defaultAddressID}: AddressItemProps) {
  // Takes a bare address as well as an edge `{node}`.
  const address = ((given as Partial<AddressEdge> | undefined)?.node ?? given) as CustomerAddressNode;
  const page = usePageStateApi();
  const [addressDeleteLoading, whileDeleting] = useLoading();
  const [addressSelectLoading, whileSelecting] = useLoading();
  // A count that is missing or not a number starts at 0, so the first reload sets 1.
  const reloadList = () => page.setState(({refetchCount}) => ({refetchCount: (Number(refetchCount) || 0) + 1}));

  return {
    address,
    isDefault: Boolean(defaultAddressID) && address?.id === defaultAddressID,
    addressDeleteLoading,
    addressSelectLoading,
    deleteAddress: () =>
      whileDeleting(async () => {
        const answer = await deleteSavedAddress(address.id);
        reloadList();
        return answer;
      }),
    selectAddress: (options?: SelectOptions) =>
      whileSelecting(async () => {
        await onAction?.(deliverTo(address, options));
        reloadList();
      }),
    editAddress: async () => onAction?.({action: 'OPEN_INAPP_PAGE', pageId: 'addressFields', params: {pageData: {address}}}),
  };
}
