import {onTestFinished} from 'vitest';

/** For the tests: what a browser's screen reader says from now on, because a text that asks for it has changed. */
export function listen(): string[] {
  const said: string[] = [];
  const reader = new MutationObserver((changes) => {
    for (const {target} of changes) {
      const region = (target instanceof Element ? target : target.parentElement)?.closest('[aria-live]');
      if (region?.textContent && region.getAttribute('aria-live') !== 'off') said.push(region.textContent);
    }
  });
  reader.observe(document, {subtree: true, childList: true, characterData: true});
  onTestFinished(() => reader.disconnect());
  return said;
}
