import {addFilter} from '#/corvana-core/hooks/hooks';
import {getOption} from '#/corvana-core/settings/build-config';
import type {AnyRecord, WebViewUrlFilter} from '#/corvana-core/types';

/** Each may stand anywhere in an address, in any case of letters. */
const paymentApps = [
  /(phonepe|paytm|paytmmp|tez|gpay|credpay|credpayqa|bhim|mobikwik|amazonpay|bajajpayupi|kiwi):\/\/upi\/pay?/i,
  /(upi|phonepe|paytmmp|gpay|paytm|intent|super):\/\/pay?/i,
  /(bhim|bajajpayupi):\/\/upi\/\/pay?/i,
];

const suyoolLinks = () => new RegExp(`suyoolpay://${getOption('suyoolHost', '').replaceAll('.', '\\.')}/suyool=\\?.*$`, 'i');

/** Links into payment apps go to the phone: a web view cannot open them. */
export function addCheckoutWebviewURLFilters(settings: AnyRecord): void {
  if (settings.disable_upi_payment_apps_opening_in_checkout === true) return;
  const customPaymentSchema: WebViewUrlFilter = {
    id: 'oneclick-payment-schema',
    regex: [...paymentApps, suyoolLinks()],
    action: (url) => ({action: 'OPEN_URL', params: {url}}),
  };
  addFilter('webview-custom-url-filters', 'oneclick-payment-url-filters', (rules: WebViewUrlFilter[]) => [
    ...rules,
    customPaymentSchema,
  ]);
}
