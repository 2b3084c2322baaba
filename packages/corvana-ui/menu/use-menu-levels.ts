import {useState} from 'react';

interface MenuLevel<Node> {
  nodes: Node[];
  /** Of the entry that opened it; empty at the top. */
  title: string;
}

/** The way down through a nested menu. Other items, which must keep their identity between drawings, begin at the top again. */
export function useMenuLevels<Node>(items: Node[]) {
  const [way, setWay] = useState<{of: Node[]; below: MenuLevel<Node>[]}>({of: items, below: []});
  const below = way.of === items ? way.below : [];
  const levels = [{nodes: items, title: ''}, ...below];
  /** 0 is the top level. */
  const backTo = (depth: number) => setWay({of: items, below: below.slice(0, depth)});
  return {
    levels,
    level: levels[levels.length - 1]!,
    open: (level: MenuLevel<Node>) => setWay({of: items, below: [...below, level]}),
    backTo,
    back: () => backTo(Math.max(below.length - 1, 0)),
    reset: () => backTo(0),
  };
}
