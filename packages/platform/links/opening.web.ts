const MARK = {opened: true};

/** False after a reload, and on the way back to this page. The same address opened anew has an entry without the mark. */
export async function isNewOpening(): Promise<boolean> {
  const state = history.state as Partial<typeof MARK> | null;
  if (state?.opened) return false;
  history.replaceState({...state, ...MARK}, '');
  return true;
}

/** The mark stays over a reload. */
export async function noteRestart(): Promise<void> {}
