/** On phones the container answers the back button by itself. */
export function useBackButton(): void {}
