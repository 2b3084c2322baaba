/**
 * A script for a page, to run before the app: React tells its developer tools of each commit, and this counts in
 * `globalThis.drawn` the components that were drawn for it.
 */
export const countDrawn = `(() => {
  globalThis.drawn = 0;
  // Functions and classes, plain and wrapped.
  const components = new Set([0, 1, 11, 14, 15]);
  const PERFORMED_WORK = 1;
  function visit(fiber, before) {
    if (components.has(fiber.tag) && (!before || fiber.flags & PERFORMED_WORK)) drawn++;
    if (before && fiber.child === before.child) return;
    for (let child = fiber.child; child; child = child.sibling) visit(child, before ? child.alternate : null);
  }
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    renderers: new Map(),
    inject: () => 1,
    checkDCE() {},
    onCommitFiberUnmount() {},
    onPostCommitFiberRoot() {},
    onCommitFiberRoot: (_, {current}) => visit(current, current.alternate),
  };
})()`;
