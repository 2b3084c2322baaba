let tries = 0;

/**
 * The bundler asks for a script once, and whoever needs it waits for that one request. Where no answer comes, another
 * request takes over; whichever is answered first counts. The bundler takes a script's tag away once it has ended.
 */
export function fetchStalledAgain(): void {
  for (const stalled of document.head.querySelectorAll<HTMLScriptElement>('script[src*="/_expo/"]')) {
    const {src, onload, onerror} = stalled;
    if (!onload) continue;
    const address = new URL(src);
    // The browser would join a request for the same address to the one that hangs.
    address.searchParams.set('again', String(++tries));
    const next = Object.assign(document.createElement('script'), {src: address.href, onload, onerror});
    for (const end of ['load', 'error']) next.addEventListener(end, () => next.remove());
    stalled.replaceWith(next);
  }
}
