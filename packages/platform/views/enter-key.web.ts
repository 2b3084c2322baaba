/**
 * The role "link" makes no link: the browser presses only an `<a>` with an address at the Enter key, and the views leave it to
 * the browser. What opens a page of this app has no address, so it is pressed here.
 */
function pressAtEnter({key, repeat, target}: KeyboardEvent): void {
  if (key === 'Enter' && !repeat && target instanceof HTMLElement && target.matches('[role=link]:not([href])')) target.click();
}

// Before the views hear of it: they keep such events from whatever is around them.
document.addEventListener('keydown', pressAtEnter, true);
