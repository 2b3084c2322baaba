import {type ReactNode, useMemo} from 'react';
import {
  CorvanaText as PresetText,
  type CorvanaTextProps as PresetTextProps,
} from '#/corvana-screens/core-blocks/errors/corvana-text';
import {useTexts} from '#/corvana-screens/texts/translations';
import {decodeEntities} from '#/platform/html';
import {useCvThemeState} from '../theme/theme-provider';
import {statusColor} from '../theme/tokens';

export interface CorvanaTextProps extends PresetTextProps {
  testId?: string;
}

function worded(children: ReactNode, t: (text: string) => string): ReactNode {
  if (Array.isArray(children)) return children.map((child) => (typeof child === 'string' ? `${t(child.trim())} ` : child));
  if (typeof children !== 'string') return children;
  return children.includes(':') ? decodeEntities(children) : t(decodeEntities(children));
}

/** The kit's text: one of its theme's presets, translated and without markup unless told. */
export function CorvanaText({
  category = 'bodyParagraph',
  status,
  fontColor,
  style,
  testId,
  children,
  ...props
}: CorvanaTextProps) {
  const {color, fonts} = useCvThemeState();
  const {t} = useTexts();
  const content = useMemo(() => (props.html ? children : worded(children, t)), [props.html, children, t]);
  return (
    <PresetText
      {...props}
      clientId={(!props.html && testId) || props.clientId}
      fontColor={fontColor || statusColor(status, color) || color.dark}
      style={[{...(Object.hasOwn(fonts, category) ? fonts[category] : fonts.bodyParagraph)}, style]}
    >
      {content}
    </PresetText>
  );
}
