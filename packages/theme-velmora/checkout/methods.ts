/** The ways to pay. The backend names them for each cart; the built-in ones stand in until then. */
import {getOption} from '#/corvana-core/settings/build-config';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import {PAY_ON_DELIVERY_FROM, PAY_ON_DELIVERY_UP_TO} from '../settings/promises';
import {getSettings} from '../settings/settings';

export interface PaymentMethod {
  methodName: string;
  helperText?: string;
  disabled?: boolean;
  /** The gateway's name for it. */
  code: string;
  /** Only cards of these banks. */
  issuer?: string[];
  types?: string[];
  rightIcon?: string;
}

export const PAY_ON_DELIVERY = 'Pay On Delivery';

/** Rupees that paying on delivery costs on top. */
export const feeOnDelivery = (): number => wholeNumber(getSettings().cod_fee ?? 19) || 0;

/** The code of a row that takes the coupon off in place of choosing a method. */
export const OTHER_METHODS = 'PayUsingOtherMethod';

const onlyBetween = (from: number, upTo: number) => `This payment method is available only between ₹${from} and ₹${upTo}`;

/** A list that the backend has made for another amount. What it does not offer stays so: that can have other reasons. */
export function judgedFor(payable: number, methods: PaymentMethod[]): PaymentMethod[] {
  const {CODMin, CODMax} = getSettings();
  const [from, upTo] = [wholeNumber(CODMin, PAY_ON_DELIVERY_FROM.terms), wholeNumber(CODMax, PAY_ON_DELIVERY_UP_TO)];
  if (!(payable < from || payable > upTo)) return methods;
  return methods.map((method) =>
    method.methodName === PAY_ON_DELIVERY ? {...method, disabled: true, helperText: onlyBetween(from, upTo)} : method,
  );
}

const CARD_OFFER = 'Get Extra 5% on selected ICICI Credit Cards upto ₹200 on orders above ₹2000';

/** With a total: in place of a list that the backend's answer lacks. */
export function builtInMethods(total?: number): PaymentMethod[] {
  const icons = getOption<Record<string, string>>('payment_method_icons', {});
  const isJudged = total !== undefined;
  return [
    {methodName: 'Credit / Debit card', code: 'card', helperText: isJudged ? `${CARD_OFFER}.` : CARD_OFFER, issuer: []},
    {methodName: 'UPI', code: 'upi'},
    {methodName: 'Net Banking', code: 'netbanking'},
    {methodName: 'EMI', code: 'emi'},
    {methodName: 'Wallet', code: 'wallet'},
    {
      methodName: PAY_ON_DELIVERY,
      code: 'cod',
      helperText: onlyBetween(PAY_ON_DELIVERY_FROM.terms, PAY_ON_DELIVERY_UP_TO),
      disabled: isJudged && (total < PAY_ON_DELIVERY_FROM.withoutBackend || total > PAY_ON_DELIVERY_UP_TO),
    },
  ].map((method) => ({helperText: '', disabled: false, rightIcon: icons[method.code], ...method}));
}

export const selectMethod = (methodName: string): void => appStorageApi().setState({selectedPaymentMethod: methodName});

export const useSelectedMethodName = (): string => useAppStorage((state) => String(state.selectedPaymentMethod ?? ''));
