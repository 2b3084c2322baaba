import {useLayoutEffect, useState} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {useIsFocused} from '#/platform/navigation';
import {readTime} from '#/platform/time';
import {InnerBlocks} from '../inner-blocks';

type Moment = string | number;

interface Attributes {
  startTime?: Moment;
  endTime?: Moment;
  /** Looks at the clock each second while the page is in front. */
  refreshRequired?: boolean;
}

const IN_PLACE = {renderType: 'normal'};

/** An absent or unreadable moment is neither before nor after any other. */
const timeOf = (moment?: Moment | null) => readTime(moment).valueOf();

function isBetween(now: number, startTime?: Moment, endTime?: Moment): boolean {
  return now >= timeOf(startTime) && now <= timeOf(endTime);
}

/** Blocks that are only there for a while, such as a sale. */
export function Schedule({attributes, innerBlocks, onAction}: BlockViewProps<Attributes>) {
  const {startTime, endTime, refreshRequired} = attributes;
  const [isVisible, setVisible] = useState(false);
  const isInFront = useIsFocused();

  // Before the page is painted, so that a running sale does not push the blocks below it away.
  useLayoutEffect(() => {
    const check = () => setVisible(isBetween(Date.now(), startTime, endTime));
    check();
    if (!refreshRequired || !isInFront) return;
    const timer = setInterval(check, 1000);
    return () => clearInterval(timer);
  }, [startTime, endTime, refreshRequired, isInFront]);

  return isVisible ? <InnerBlocks blocks={innerBlocks} attributes={IN_PLACE} onAction={onAction} /> : null;
}
