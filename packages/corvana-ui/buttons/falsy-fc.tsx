import type {ComponentType, ReactNode} from 'react';

type FalsyFCProps<Props> = Props & {component?: ComponentType<Props> | null | false; fallback?: ReactNode};

/** Draws a component that a caller may have left out, else the fallback. */
export function FalsyFC<Props extends object>({component: Component, fallback, ...props}: FalsyFCProps<Props>): ReactNode {
  return Component ? <Component {...(props as Props)} /> : fallback || null;
}
