import {createContext, type ReactNode, useContext, useSyncExternalStore} from 'react';
import {onWindowSize, windowSize} from '../device';

interface Sheet<Theme, Styles> {
  make: (theme: Theme, width: number) => Styles;
}

/** Style sheets that depend on a theme. Each is computed once per theme and breakpoint, not once per component. */
export function createStyleEngine<Theme extends object>(breakpoints: Record<string, number>) {
  const ThemeContext = createContext<Theme>({} as Theme);
  const widths = Object.values(breakpoints);
  const computed = new WeakMap<object, WeakMap<Theme, Map<number, unknown>>>();

  /** A sheet that asks for the width follows every change of it, the others only go from breakpoint to breakpoint. */
  function stepOf(sheet?: Sheet<Theme, unknown>): number {
    const {width} = windowSize();
    return sheet && sheet.make.length > 1 ? width : Math.max(0, ...widths.filter((step) => step <= width));
  }

  function stylesOf<Styles>(sheet: Sheet<Theme, Styles>, theme: Theme, step: number): Styles {
    const byTheme = computed.get(sheet) ?? new WeakMap<Theme, Map<number, unknown>>();
    computed.set(sheet, byTheme);
    const byStep = byTheme.get(theme) ?? new Map<number, unknown>();
    byTheme.set(theme, byStep);
    if (!byStep.has(step)) byStep.set(step, sheet.make(theme, windowSize().width));
    return byStep.get(step) as Styles;
  }

  return {
    ThemeProvider({theme, children}: {theme: Theme; children: ReactNode}): ReactNode {
      return <ThemeContext value={theme}>{children}</ThemeContext>;
    },
    createStyleSheet<Styles>(make: (theme: Theme, width: number) => Styles): Sheet<Theme, Styles> {
      return {make};
    },
    useStyles<Styles>(sheet?: Sheet<Theme, Styles>): {styles: Styles; theme: Theme} {
      const theme = useContext(ThemeContext);
      const step = useSyncExternalStore(onWindowSize, () => stepOf(sheet));
      return {styles: sheet ? stylesOf(sheet, theme, step) : ({} as Styles), theme};
    },
  };
}
