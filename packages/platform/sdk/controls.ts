/** What development and tests may do to a stand-in is reachable as `velmora.sdk.<port>`. */
const shared = globalThis as {velmora?: {sdk?: Record<string, object>}};

export function offerControls(port: string, controls: object): void {
  shared.velmora ??= {};
  shared.velmora.sdk ??= {};
  shared.velmora.sdk[port] = controls;
}

export function withdrawControls(port: string): void {
  delete shared.velmora?.sdk?.[port];
}
