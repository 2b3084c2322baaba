/**
 * "completed" tells the order that the checkout created, "pixel" what the shop's page tracks. A sheet that `hasFailed` has gone
 * away by itself.
 */
export interface CheckoutEvents {
  completed: {orderDetails: unknown};
  close: undefined | {hasFailed: boolean};
  pixel: {name?: string; id?: string; timestamp?: string; type?: string; context?: unknown; data?: unknown};
}

/** As the vendor's provider takes it: colours apart for each system. */
export interface CheckoutSheetConfiguration {
  colorScheme?: string;
  colors?: {
    ios?: {backgroundColor?: string; tintColor?: string};
    android?: {backgroundColor?: string; progressIndicator?: string; headerBackgroundColor?: string; headerTextColor?: string};
  };
}

/** A vendor's, in the live build. */
export interface SheetSdk {
  present(url: string): void;
  preload(url: string): void;
  invalidate(): void;
  configure(configuration: CheckoutSheetConfiguration): void | Promise<void>;
}
