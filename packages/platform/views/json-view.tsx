/**
 * Views from a description: `{type, style?, children?}`, or that as JSON. The types are "View" and "ScrollView", which hold
 * others, "Text" with `text`, and "Image" with `uri`. Styles are texts and numbers; nothing else reaches a view.
 */
import type {ReactElement} from 'react';
import {isRecord} from '#/platform/values/is-record';
import {Image} from '../images';
import {ScrollView, Text, View} from '.';

const isPlain = (value: unknown): value is string | number => typeof value === 'string' || typeof value === 'number';

function viewOf(description: unknown, key?: number): ReactElement {
  if (!isRecord(description)) throw new Error('A view is described by a record.');
  const {type, style = {}, children = [], text, uri} = description;
  if (!isRecord(style) || !Object.values(style).every(isPlain)) throw new Error('A style holds only texts and numbers.');
  if (type === 'Text' && isPlain(text)) {
    return (
      <Text key={key} style={style}>
        {text}
      </Text>
    );
  }
  if (type === 'Image' && typeof uri === 'string') return <Image key={key} source={{uri}} style={style} />;
  if ((type !== 'View' && type !== 'ScrollView') || !isRecord(children))
    throw new Error(`A "${String(type)}" cannot be drawn as described.`);
  const Box = type === 'View' ? View : ScrollView;
  return (
    <Box key={key} style={style}>
      {Object.values(children).map(viewOf)}
    </Box>
  );
}

/** Throws before anything is drawn when any part of the description is bad. It uses no hooks. */
export function JsonView({description}: {description: unknown}): ReactElement {
  return viewOf(typeof description === 'string' ? JSON.parse(description) : description);
}
