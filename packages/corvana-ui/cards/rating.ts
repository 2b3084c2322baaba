/** The colour of a rating's badge. A rating that comes as text is compared as text. */
export function ratingColor(rating: string | number): string {
  const reaches = (least: number) => (typeof rating === 'string' ? rating >= String(least) : rating >= least);
  return reaches(3.5) ? '#2FA478' : reaches(2.5) ? '#FFC829' : '#1B1B1B';
}
