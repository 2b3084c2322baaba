/** A build for the stores. Every other one talks to the local shop, and may be steered from outside. */
export const isLiveBuild = process.env.EXPO_PUBLIC_SHOP === 'live';
