/** A web site is the newest one at each visit. */
export const needsUpdate = async (): Promise<boolean> => false;

export const startFlexibleUpdate = async (): Promise<boolean> => false;
