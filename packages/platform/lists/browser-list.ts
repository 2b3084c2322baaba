// Only the browser's list needs a hand.
export {};
