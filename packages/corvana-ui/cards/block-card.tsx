/*
 * Wraps the core card and hands its attributes on as they came, except for the title, whose HTML
 * entities are decoded first.
 */
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {type BlockCardProps, BlockCard as Core} from '#/corvana-screens/core-blocks/card/block-card';
import {decodeEntities} from '#/platform/html';

/** A titled card that can fold its content away. */
export function BlockCard({attributes, clientId, children, onPress, onAction}: BlockCardProps) {
  const title = decodeEntities(textOf(attributes.title) ?? '');
  return (
    <Core attributes={{...attributes, title}} clientId={clientId} onPress={onPress} onAction={onAction}>
      {children}
    </Core>
  );
}
