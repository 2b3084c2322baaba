import {absent} from '#/platform/sdk/absent';
import type {PaymentOptions, PaymentSuccess} from './types';

export const openStandIn: (options: PaymentOptions) => Promise<PaymentSuccess> = absent('payment');

export function setGatewayAddress(_address: string): void {}

export function forgetOpening(): void {}
