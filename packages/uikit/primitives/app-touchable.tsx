import {AppTouchable as Touchable, type AppTouchableProps as TouchableProps} from '#/corvana-screens/primitives/app-touchable';

export type AppTouchableProps = TouchableProps & {testId?: string};

/** The kit's pressable area, marked by `testId`, else by `clientId`. */
export function AppTouchable({testId, clientId, ...props}: AppTouchableProps) {
  return <Touchable {...props} clientId={testId || clientId} />;
}
