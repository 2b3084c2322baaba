/** How the shop's own backend is asked. It takes no sign-in: requests name their customer. A refusal rejects; screens decide what the shopper reads. */
import {dropGaps} from '#/corvana-core/data-sources/gaps';
import {getOption} from '#/corvana-core/settings/build-config';
import {type RequestOptions, request} from '#/platform/http';

export const backendAddress = (path: string): string => `${getOption('shopBackendBaseUrl')}${path}`;

/** The whole answer, with its status. Of its pets, orders, lines and products, damaged ones are left out. */
export async function askBackend<Body>(method: 'GET' | 'POST' | 'PUT' | 'DELETE', path: string, options?: RequestOptions) {
  const answer = await request<Body>(method, backendAddress(path), options);
  dropGaps(answer.data);
  return answer;
}

export const getFromBackend = async <Body>(path: string, query?: RequestOptions['query']): Promise<Body> =>
  (await askBackend<Body>('GET', path, {query})).data;

export const postToBackend = async <Body>(path: string, body: unknown, options?: RequestOptions): Promise<Body> =>
  (await askBackend<Body>('POST', path, {...options, body})).data;

/** Most answers wrap what they tell. */
export interface Wrapped<Payload> {
  response?: Payload;
}

export const Config = {
  get BASE_URL() {
    return backendAddress('/');
  },
  ORDER_STATUS: 'order/web-order-page-data/',
  ORDER_CANCEL: 'order/cancel',
  BEST_OFFER: 'app/get-is-best-avg-price?variantId=',
  APPOINTMENT_STATUS_PDP: '/pharmacy/appointmentStatusMsg/pdp',
  APPOINTMENT_STATUS_CART: '/pharmacy/appointmentStatusMsg/cart?isUploaded=',
};
