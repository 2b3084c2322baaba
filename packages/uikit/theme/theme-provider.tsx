/*
 * Holds the kit's design tokens in a reducer and shares them through two contexts, one for reading
 * and one for dispatching. Beside that it sets the status bar from the app's settings.
 */
import {createContext, type Dispatch, type ReactNode, useContext, useEffect, useReducer} from 'react';
import {appSettings} from '#/corvana-core/settings/build-config';
import {setStatusBar} from '#/platform/device';
import {styles, type UiKitStyleTokens} from '../../corvana-ui/theme/tokens';

export type CvThemeState = UiKitStyleTokens;
export type CvThemeAction = {type: 'set_config'; name: keyof CvThemeState; value: unknown};

/**
 * Falls back to the standard tokens, so reading works without a provider; dispatching there throws
 * instead.
 */
const StateContext = createContext<CvThemeState>(styles);
const DispatchContext = createContext<Dispatch<CvThemeAction> | undefined>(undefined);

function change(state: CvThemeState, {type, name, value}: CvThemeAction): CvThemeState {
  if (type !== 'set_config') throw new Error(`Unhandled action type: ${type}`);
  // Replaces the named group whole: sending only {danger} as `color` would drop the other colours.
  return {...state, [name]: value};
}

/** Gives the kit's views their tokens, and the phone's status bar the colour of the app's header. */
export function CvThemeProvider({styles: initial, children}: {styles: CvThemeState; children?: ReactNode}) {
  // Copies the top level only, and reads `initial` just once. The nested groups are still those of
  // the shared table, so they must be replaced and not written into.
  const [state, dispatch] = useReducer(change, initial, (tokens) => ({...tokens}));
  return (
    <>
      <StatusBar />
      <StateContext value={state}>
        <DispatchContext value={dispatch}>{children}</DispatchContext>
      </StateContext>
    </>
  );
}

/** Stands before the app, so that a colour theme inside it has the last word. */
function StatusBar() {
  // toolbar_color counts only when statusBarColor is null or undefined.
  const color = appSettings.getOption('statusBarColor') ?? appSettings.getOption('toolbar_color');
  // A light bar needs dark content to be readable, and the reverse.
  const content = appSettings.getOption('is_status_bar_light') ? 'dark' : 'light';
  useEffect(() => setStatusBar({color, content}), [color, content]);
  return null;
}

export const useCvThemeState = (): CvThemeState => useContext(StateContext);

export function useCvThemeDispatch(): Dispatch<CvThemeAction> {
  const dispatch = useContext(DispatchContext);
  if (!dispatch) throw new Error('useCvThemeDispatch must be used within a CvThemeProvider');
  return dispatch;
}
