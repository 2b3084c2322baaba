/**
 * From the keyboard, browsers press only controls of their own, not views that have a control's role. The views press themselves
 * at the Enter key, but for links, and at the space bar only buttons. The rest is pressed here.
 */
const PRESSED: Partial<Record<string, string>> = {
  Enter: '[role=link]:not([href])',
  ' ': ':is([role=checkbox], [role=radio], [role=switch], [role=tab], [role=combobox], [role=menuitem]):not(input)',
};

function pressByKey(event: KeyboardEvent): void {
  const {key, repeat, target} = event;
  if (!PRESSED[key] || !(target instanceof HTMLElement)) return;
  // The browser goes on pressing while a key is held, also the button that comes in place of the first: it bought one after another.
  const isHeld = repeat && target.matches('button');
  if (!isHeld && !target.matches(PRESSED[key])) return;
  // The space bar would scroll the page as well.
  event.preventDefault();
  if (!repeat) target.click();
}

// Before the views hear of it: they keep such events from whatever is around them.
document.addEventListener('keydown', pressByKey, true);
