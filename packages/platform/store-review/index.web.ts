/** A web site stands in no store. */
export const canReview = async (): Promise<boolean> => false;

export const requestReview = async (): Promise<boolean> => false;
