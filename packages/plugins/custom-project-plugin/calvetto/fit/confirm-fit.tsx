/*
 * Joins an order's lines with the statuses that the order module reports, and lets the shopper
 * confirm the trials that fit. The entries are fetched for the order, matched to its lines,
 * written to the page state and narrowed to the rows of the sheet. Ticking a row changes the
 * chosen product ids, and the ids to confirm are worked out from them on each render. A
 * confirmation goes from the sheet to an alert and then to the request. Closing the sheet changes
 * the key under which the entries are asked for, so the new statuses are fetched.
 */
import {useEffect, useMemo, useState} from 'react';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {usePageState} from '#/corvana-core/state/page-state';
import {useAnswer} from '#/corvana-core/state/use-answer';
import type {BlockViewProps} from '#/corvana-core/types';
import {TRY_AGAIN} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Button} from '#/corvana-ui/controls/button';
import {showAlert, showSnackbar} from '#/platform/overlays';
import {StyleSheet, View} from '#/platform/views';
import {FitSheet} from './fit-sheet';
import {apiProductStatus, confirmAPI, type ProductStatusEntry} from './order-module';
import {RequestMenu} from './request-menu';
import {confirmationIds, type GarmentLine, isEligible, lineStatusesOf, productIdOf, vendorsOf} from './trials';

interface Attributes {
  pluginSettings?: {order_product_status_domain_url?: string; order_product_status_token?: string};
}

type OrderEdge = {node?: {id?: string; name?: string; lineItems?: {edges: GarmentLine[]}}} | null | undefined;

/**
 * One shared array, so that an order without lines gives useMemo the same dependency on each
 * render. A fresh [] would make a new productStatus each time and set off the effect that writes
 * it to the page state.
 */
const NO_LINES: GarmentLine[] = [];
const SHEET_LEAVES_MS = 200;

const NONE: ProductStatusEntry[] = [];

async function readEntries(baseUrl: string, token: string, orderId: string): Promise<ProductStatusEntry[] | undefined> {
  try {
    const {data} = await apiProductStatus(baseUrl, token, shopifyIdHelper(orderId, true));
    // A success without data is an empty list, while a refusal or a thrown error gives undefined.
    return data?.success === true ? (data.data ?? NONE) : undefined;
  } catch (error) {
    console.warn("The garments' statuses could not be read:", error);
    return undefined;
  }
}

/** Asked again whenever the sheet opens or closes. */
function useEntries(baseUrl: string, token: string, order: OrderEdge, isSheetOpen: boolean): ProductStatusEntry[] {
  const id = order?.node?.id;
  // The key is falsy without both an address and an order id, and the id! counts on no reading
  // being started then. The sheet's state is not sent; it is there to change the key.
  return useAnswer(baseUrl && id && [baseUrl, token, id, isSheetOpen], () => readEntries(baseUrl, token, id!)).lastAnswer ?? NONE;
}

/** On an order's page: confirms that trial garments fit, and leads to the shop's support. */
export function ConfirmFit({attributes, blockData, onAction}: BlockViewProps<Attributes>) {
  const {order_product_status_domain_url: baseUrl = '', order_product_status_token: token = ''} = attributes.pluginSettings ?? {};
  const order = (blockData as OrderEdge)?.node;
  const lines = order?.lineItems?.edges ?? NO_LINES;
  const [isOpen, setIsOpen] = useState(false);
  const [chosen, setChosen] = useState<string[]>([]);
  const [isBusy, run] = useBusy();
  const entries = useEntries(baseUrl, token, attributes.blockItem as OrderEdge, isOpen);
  // Stays undefined while there are no entries, so the effect below leaves the page state alone
  // until something has been read.
  const productStatus = useMemo(() => (entries.length > 0 ? lineStatusesOf(lines, entries) : undefined), [lines, entries]);
  const setPageState = usePageState((state) => state.setPageState);
  useEffect(() => productStatus && setPageState({productStatus}), [productStatus, setPageState]);

  const eligible = productStatus?.filter(isEligible) ?? [];
  const rows = eligible.filter(productIdOf);
  const ids = confirmationIds(rows, chosen);

  async function confirm() {
    const isConfirmed = await confirmAPI(baseUrl, token, ids, order?.name);
    const text = isConfirmed ? 'Trial successfully confirmed' : TRY_AGAIN;
    // The wait begins together with the closing of the sheet, so the message comes 200 ms later,
    // after a failure too. The ticks are not cleared, so a failed choice is still there when the
    // sheet opens again.
    setTimeout(() => showSnackbar({text, long: true}), SHEET_LEAVES_MS);
    setIsOpen(false);
  }
  const ask = () =>
    showAlert(
      '',
      `Confirm fit for ${ids.length} ${ids.length > 1 ? 'products' : 'product'} ?`,
      [
        {text: 'Cancel', style: 'cancel'},
        {text: 'OK', onPress: () => run(confirm)},
      ],
      {cancelable: true},
    );

  return (
    <View style={styles.bar}>
      {eligible.length > 0 ? <Button title="Confirm Fit" isOutline color="#1B1B1B" onPress={() => setIsOpen(true)} /> : null}
      <RequestMenu vendors={vendorsOf(lines)} onAction={onAction} />
      <FitSheet
        visible={isOpen}
        rows={rows}
        chosen={chosen}
        count={ids.length}
        isBusy={isBusy}
        onToggle={(id) => setChosen((before) => (before.includes(id) ? before.filter((one) => one !== id) : [...before, id]))}
        onConfirm={ask}
        onClose={() => setIsOpen(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', justifyContent: 'flex-end', gap: 12, padding: 12, backgroundColor: '#FFFFFF'},
});
