/** Ends what a call has begun: a listener, a timer, a subscription. */
export type Remove = () => void;

export interface Size {
  width: number;
  height: number;
}
