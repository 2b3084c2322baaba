/** Views at which the engagement SDK's campaigns can point. Their label is also their test id. */
import {engagement} from '#/platform/engagement';
import {Text, type TextProps, Touchable, type TouchableProps, View, type ViewProps} from '#/platform/views';

export const useTarget = (page: string, label: string) => ({ref: engagement.useTracker(page, label), testID: label});

interface Target {
  label: string;
  /** The product page unless told. */
  page?: string;
}

export function TargetView({page = 'pdp', label, ...props}: Target & ViewProps) {
  return <View {...props} {...useTarget(page, label)} />;
}

export function TargetText({page = 'pdp', label, ...props}: Target & TextProps) {
  return <Text {...props} {...useTarget(page, label)} />;
}

export function TargetButton({page = 'pdp', label, ...props}: Target & TouchableProps) {
  return <Touchable accessibilityRole="button" {...props} {...useTarget(page, label)} />;
}
