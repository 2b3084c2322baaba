/** "499" → "₹499", "₹1299.5" and "1,299.50" → "₹1,299.50". Nothing for no amount, so that the caller can say "FREE". */
export function CurrencyFormatter(amount: string | number | null | undefined): string | undefined {
  const number = Number.parseFloat(String(amount ?? '').replace(/[₹,]/g, ''));
  if (Number.isNaN(number)) return undefined;
  return `₹${number.toFixed(Number.isInteger(number) ? 0 : 2).replace(/\B(?=(\d{3})+(?!\d))/g, ',')}`;
}
