/*
 * Asks a web service whether a product can be delivered to a PIN code, and keeps the state of the
 * field and the answer. A question starts in two ways: by check, when the shopper asks, or by an
 * effect, once the stored code has been read and again for another product. Both go through ask,
 * where a counter lets only the newest question change what is shown. checkData sends the request
 * and gives the reply the form of the result.
 */
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {emitEvent} from '#/corvana-core/hooks/events';
import {getOption} from '#/corvana-core/settings/build-config';
import type {OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {useAsyncStorage} from '#/corvana-screens/app/async-storage';
import {request} from '#/platform/http';
import {isPincode} from '../addresses/pincode';
import {nodeOf} from '../catalogue/product-analytics';
import {shopifyIdHelper} from '../shop/ids';
import type {EdgeOrNode, ProductNode} from '../types';

/** Empty while there is none. */
export interface PinCheckResult {
  /**
   * Tells an answer from the empty object that stands for none.
   */
  loaded?: true;
  deliveryType?: 'Standard Delivery' | 'Undeliverable';
  deliverybyDate?: string;
  cod_available?: boolean;
  locationName?: string;
}

interface Reply {
  delivery_available?: boolean;
  estimated_delivery?: string;
  cod_available?: boolean;
  city?: string;
}

/**
 * Throws when the request fails, which ask catches. A reply without delivery_available counts as
 * "Undeliverable".
 */
export async function checkData({pincode, product_id}: {pincode: string; product_id?: string}): Promise<PinCheckResult> {
  const address = `${getOption('otherServicesBaseUrl')}/production/pincode-checker`;
  const {data} = await request<Reply>('GET', address, {query: {pincode, product_id, add_buffer: 'false'}});
  return {
    loaded: true,
    deliveryType: data.delivery_available ? 'Standard Delivery' : 'Undeliverable',
    deliverybyDate: data.estimated_delivery,
    cod_available: data.cod_available,
    locationName: data.city,
  };
}

/** Whether a product reaches a PIN code. The device keeps the last one, and each product is checked for it unasked. */
export function usePinCheck(productEdge: unknown, onAction: OnAction | undefined) {
  const product = nodeOf(productEdge as EdgeOrNode<ProductNode> | undefined);
  const productId = shopifyIdHelper(product.id, true);
  const [storedPin, storePin, isStoredPinRead] = useAsyncStorage('pincode', '');
  const [pin, setPin] = useState('');
  const [isLoading, setIsLoading] = useState(false);
  const [result, setResult] = useState<PinCheckResult>({});
  const [isAsked, setAsked] = useState(false);
  // A ref, because ask must see the current number after its wait. State would still show the
  // value from the drawing in which ask was made.
  const newest = useRef(0);

  async function ask(pincode: string): Promise<void> {
    const turn = ++newest.current;
    setIsLoading(true);
    // The catch gives undefined after logging, and the lines below take that as the sign of
    // failure.
    const answer = await checkData({pincode, product_id: productId}).catch((error: Error) =>
      console.error('The PIN code could not be checked:', error.message),
    );
    // If question 1 is answered after question 2 was sent, 1 is not 2 and the late answer is
    // dropped. This must come before the loading flag is lowered, since question 2 is still
    // running.
    if (turn !== newest.current) return;
    setIsLoading(false);
    setResult(answer ?? {});
    // Puts the code that was asked about back in the field, so that it matches the answer shown.
    // After a failure the field keeps what was typed.
    if (answer) setPin(pincode);
    else void tell(onAction, 'Error checking pincode');
  }

  // Sees the newest stored code without being a dependency of the effect. Otherwise storing a code
  // in check would start a second question for it.
  const askForStoredPin = useEffectEvent(() => {
    if (!storedPin) return;
    setPin(String(storedPin));
    ask(String(storedPin));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another product needs another answer
  useEffect(() => {
    if (isStoredPinRead) askForStoredPin();
  }, [isStoredPinRead, productId]);
  // A shopper who has left the page is not told that its check failed.
  useEffect(() => () => void newest.current++, []);

  function check(): void {
    // A malformed code is neither reported as an event nor stored nor sent.
    if (!isPincode(pin)) return void tell(onAction, 'Please enter a valid pincode');
    emitEvent('pincodeCheck', {pincode: pin, product_name: product.title});
    // Stored before the answer is there, so a code whose check fails is still kept for the next
    // product.
    storePin(pin);
    setAsked(true);
    ask(pin);
  }

  /** Nobody who listens is interrupted by what they have not asked for. */
  const live = isAsked ? ('polite' as const) : ('off' as const);
  // changePin takes away the answer but leaves the code in the field for editing.
  return {pin, setPin, isLoading, result, live, check, changePin: () => setResult({})};
}
