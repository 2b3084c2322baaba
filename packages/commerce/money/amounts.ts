/** How the shop rounds. `toFixed` and `Math.round` alone are neither: 1.005 is a little less than it says. */

/** Rounds halves up, to whole numbers or to so many decimals. */
export function roundHalfUp(amount: number, decimals = 0): number {
  const shifted = Number(`${amount}e${decimals}`);
  // Amounts written with an exponent are far from any half.
  return Number.isNaN(shifted) ? Number(amount.toFixed(decimals)) : Number(`${Math.round(shifted)}e${-decimals}`);
}

/** The text of an amount, with so many decimals. */
export function amountText(amount: number, decimals = 0): string {
  return roundHalfUp(amount, decimals).toFixed(decimals);
}

/** What a price lies under an earlier one, in whole per cent; 0 when it does not. */
export function percentageOff(price: number, earlier: number): number {
  return earlier > price ? roundHalfUp(((earlier - price) / earlier) * 100) : 0;
}

/** The same, rounded down. */
export function wholePercentageOff(price: number, earlier: number): number {
  return earlier > price ? Math.floor(roundHalfUp(((earlier - price) / earlier) * 100, 6)) : 0;
}
