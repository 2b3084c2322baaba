/**
 * An SDK that cannot start must not keep the shop shut: its port then answers as for an absent one.
 *
 * A module runs when it is first used, and one that throws after the start ends the app, whoever catches. So each
 * adapter's `connect` reads something of its SDK at once.
 */
export function connectSafely(sdk: string, load: () => {connect(): void}): void {
  try {
    load().connect();
  } catch (error) {
    console.error(`${sdk} could not be connected: ${(error as Error | undefined)?.message}`);
  }
}
