/**
 * Draws nothing, so a root that mounts it shows no sheet.
 */
export const PaymentSheet = () => null;
