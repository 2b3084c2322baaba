/** Whether an order was to be paid on delivery. The services of the classic pages tell it in another way than the newer ones. */

export const isOnDelivery = ({paymentMode}: {paymentMode?: string}): boolean => paymentMode?.toUpperCase() === 'COD';

export interface CashOrder {
  paymentMode?: string;
  /** It has since been paid online. */
  isCodToprepaid?: boolean;
}

/** Asks for cash at the door, so it goes by the exact word alone. */
export const isCashDue = ({paymentMode, isCodToprepaid}: CashOrder): boolean => paymentMode === 'COD' && !isCodToprepaid;

/** For the classic pages, which are told of no way of payment: an order without a fee for cash was paid online. */
export const isPaidOnline = (record: {codCharges?: string} | undefined): boolean => record?.codCharges === '₹0';

export const paidVia = (record: {codCharges?: string}): string => (isPaidOnline(record) ? 'via online' : 'via COD');
