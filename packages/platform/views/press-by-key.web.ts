/**
 * A role makes no control: by key the browser presses only its own. The views leave links to it, though what opens a page of this
 * app has no address, and at the space bar they press buttons alone. The others are pressed here.
 */
const PRESSED: Partial<Record<string, string>> = {
  Enter: '[role=link]:not([href])',
  ' ': ':is([role=checkbox], [role=radio], [role=switch], [role=tab], [role=combobox], [role=menuitem]):not(input)',
};

function pressByKey(event: KeyboardEvent): void {
  const {key, repeat, target} = event;
  if (!PRESSED[key] || !(target instanceof HTMLElement) || !target.matches(PRESSED[key])) return;
  // The space bar would scroll the page as well.
  event.preventDefault();
  if (!repeat) target.click();
}

// Before the views hear of it: they keep such events from whatever is around them.
document.addEventListener('keydown', pressByKey, true);
