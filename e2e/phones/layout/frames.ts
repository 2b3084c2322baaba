/** Lays out views with Yoga, as React Native does on phones. */
import {loadYoga, type Node} from 'yoga-layout/load';
import {type Lines, linesIn, type Run, type Word, wordsOf} from './lines';

export interface Box {
  style: Record<string, unknown>;
  children: Box[];
  /** Of a text. */
  runs?: Run[];
  maxLines?: number;
}

export interface Place {
  /** Within the box around it. */
  frame: {x: number; y: number; width: number; height: number};
  /** Of a text. */
  lines?: Lines;
}

/** Yoga's name for a style, and for the values that it can have. */
const CHOICES: Record<string, [setter: string, values: string]> = {
  alignContent: ['setAlignContent', 'ALIGN'],
  alignItems: ['setAlignItems', 'ALIGN'],
  alignSelf: ['setAlignSelf', 'ALIGN'],
  display: ['setDisplay', 'DISPLAY'],
  flexDirection: ['setFlexDirection', 'FLEX_DIRECTION'],
  flexWrap: ['setFlexWrap', 'WRAP'],
  justifyContent: ['setJustifyContent', 'JUSTIFY'],
  overflow: ['setOverflow', 'OVERFLOW'],
  position: ['setPositionType', 'POSITION_TYPE'],
};
const GAPS: Record<string, string> = {gap: 'ALL', rowGap: 'ROW', columnGap: 'COLUMN'};
const SIZE = /^((min|max)?(width|height)|flex(Grow|Shrink|Basis)?|aspectRatio)$/i;
const EDGE = /^(margin|padding|border|inset)?(Left|Right|Top|Bottom|Start|End|Horizontal|Vertical)?(Width)?$/i;

type Setter = (node: Node, value: unknown) => void;
/** Yoga puts frames on whole pixels. */
const ROUNDED = 0.5;
/** Yoga asks with NaN where a side is free. */
const limit = (side: number) => (Number.isNaN(side) ? Number.POSITIVE_INFINITY : side);
const capital = (name: string) => name.charAt(0).toUpperCase() + name.slice(1);

export async function loadLayout() {
  const yoga = (await loadYoga()) as Awaited<ReturnType<typeof loadYoga>> & Record<string, number>;
  const config = yoga.Config.create();
  config.setErrata(yoga.ERRATA_ALL);
  config.setPointScaleFactor(3);
  const setters = new Map<string, Setter | undefined>();

  function setterOf(style: string): Setter | undefined {
    const calling =
      (name: string, ...first: unknown[]): Setter =>
      (node, value) =>
        (node as unknown as Record<string, (...given: unknown[]) => void>)[name]!(...first, value);
    const choice = CHOICES[style];
    if (choice) {
      const set = calling(choice[0]);
      const named = (value: unknown) => String(value).replace('nowrap', 'no-wrap').replace('-', '_').toUpperCase();
      return (node, value) => set(node, yoga[`${choice[1]}_${named(value)}`]);
    }
    if (style in GAPS) return calling('setGap', yoga[`GUTTER_${GAPS[style]}`]);
    if (SIZE.test(style)) return calling(`set${capital(style)}`);
    const [isEdge, kind = 'inset', edge = 'all'] = EDGE.exec(style) ?? [];
    return isEdge
      ? calling(kind === 'inset' ? 'setPosition' : `set${capital(kind)}`, yoga[`EDGE_${edge.toUpperCase()}`])
      : undefined;
  }

  interface Part {
    node: Node;
    box: Box;
    words?: Word[];
  }

  function nodeOf(box: Box, parts: Part[]): Node {
    const node = yoga.Node.create(config);
    const words = box.runs && wordsOf(box.runs);
    parts.push({node, box, words});
    for (const [style, value] of Object.entries(box.style)) {
      // An animation that has not begun stands in the place of its value.
      if (value == null || typeof value === 'object') continue;
      if (!setters.has(style)) setters.set(style, setterOf(style));
      setters.get(style)?.(node, value);
    }
    if (words) {
      node.setMeasureFunc((width, _, height) => {
        const lines = linesIn(limit(width), words, box.maxLines);
        return {width: lines.width, height: Math.min(lines.height, limit(height))};
      });
    } else box.children.forEach((child, place) => void node.insertChild(nodeOf(child, parts), place));
    return node;
  }

  function placeOf({node, box, words}: Part): Place {
    const {left, top, width, height} = node.getComputedLayout();
    const frame = {x: left, y: top, width, height};
    if (!words) return {frame};
    const edges = [yoga.EDGE_LEFT, yoga.EDGE_RIGHT];
    const sides = edges.flatMap((edge) => [node.getComputedPadding(edge), node.getComputedBorder(edge)]);
    const room = sides.reduce((rest, side) => rest - side, width + ROUNDED);
    return {frame, lines: linesIn(room, words, box.maxLines)};
  }

  /** Where each box lies: first an outer one, then those in it. */
  return function layOut(root: Box): Place[] {
    const parts: Part[] = [];
    const node = nodeOf(root, parts);
    node.calculateLayout(undefined, undefined);
    const places = parts.map(placeOf);
    node.freeRecursive();
    return places;
  };
}
