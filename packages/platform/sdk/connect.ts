/** For the local shop the stand-ins answer. The live build takes `connect.live.ts` in the place of this file. */
export function connectSdks(): void {}
