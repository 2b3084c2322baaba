/** A phone runs the app once. */
export const aloneAmongTabs = <Result>(_name: string, task: () => Promise<Result>): Promise<Result> => task();
export const letTabsKnow = (_name: string, _task: () => Promise<unknown>): void => {};
export const runsInSomeTab = async (_name?: string): Promise<boolean> => false;
