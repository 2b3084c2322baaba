/**
 * Describes how the four page dots look, so that the still and the springing version draw the same
 * row: the shown dot is a filled bar 20 wide, the others are rings 8 wide.
 */
export interface DotsProps {
  shown: number;
  color: string;
}

/** Always four, whatever the number of slides. */
export const DOTS = [0, 1, 2, 3];
export const [SMALL, LARGE] = [0.8, 1.2];

export const dotRow = {flexDirection: 'row', justifyContent: 'center', gap: 10} as const;

export const dotStyle = (isShown: boolean, color: string) => ({
  height: 8,
  borderRadius: 4,
  ...(isShown ? {width: 20, backgroundColor: color} : {width: 8, borderWidth: 2, borderColor: color}),
});
