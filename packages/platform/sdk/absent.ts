/** In the place of a method that only the vendor's SDK can answer. */
export const absent = (port: string) => (): Promise<never> => Promise.reject(new Error(`The SDK for "${port}" is not connected`));
