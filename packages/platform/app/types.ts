export type AppState = 'active' | 'inactive' | 'background';
/** True: the press is answered, nobody else is asked. */
export type BackHandler = () => boolean;
