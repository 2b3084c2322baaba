const USUAL = {good: '#2FA478', fair: '#FFC829', poor: '#1B1B1B'};

/** The colour of a rating's badge. A rating that comes as text is compared as text. */
export function ratingColor(rating: string | number, {good, fair, poor} = USUAL): string {
  const reaches = (least: number) => (typeof rating === 'string' ? rating >= String(least) : rating >= least);
  return reaches(3.5) ? good : reaches(2.5) ? fair : poor;
}
