import {HasOwnGround} from '#/corvana-screens/styles/block-colors';
import {type AccordionAttributes, Accordion as Core} from '#/corvana-ui/rows/accordion';
import {View} from '#/platform/views';
import {CorvanaText} from '../primitives/corvana-text';

export interface AccordionProps {
  attributes: Pick<AccordionAttributes, 'title' | 'data' | 'type' | 'loading' | 'filter'>;
}

/** A title that folds its content out and away. It stays white on a dark screen, since what callers put in is made for white. */
export function Accordion({attributes: {title, data, type, loading, filter}}: AccordionProps) {
  const heading = (
    <CorvanaText category="actionTitle" style={filter ? {fontSize: 17} : undefined}>
      {title}
    </CorvanaText>
  );
  const isText = typeof data === 'string' || typeof data === 'number';
  const body = isText ? <CorvanaText html={type === 'html'}>{data}</CorvanaText> : <View>{data}</View>;
  return (
    <HasOwnGround value>
      <Core attributes={{title: heading, data: body, loading}} />
    </HasOwnGround>
  );
}
