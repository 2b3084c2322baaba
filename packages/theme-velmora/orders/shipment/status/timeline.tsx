/*
 * Draws a status as a row of labelled steps joined by lines that fill as the order moves on.
 * HorizontalTimeline gets its steps from timelineOf and draws nothing for a status without a
 * timeline; it then pairs each step with the tracking date at the same place. IconWithInfo puts
 * the icon, the label and the date of one step together, and StepIcon picks the icon by how far
 * the step is. The tick and the circle are exported, since the tiles of the tracking updates draw
 * them too.
 */
import {Fragment} from 'react';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../../design/face';
import {color} from '../../../design/tokens';
import {OrderStatusColors} from '../../model/colors';
import type {StepDates} from '../../model/records';
import {formatDate} from '../../model/texts';
import {ink, look} from '../../parts/look';
import {timelineOf} from './timeline-rows';

interface StepProps {
  /** The step's label. */
  status: string;
  icon?: string;
  /** It is done. */
  isActive?: boolean;
  isStatusMatched?: boolean;
  /**
   * StepIcon takes a missing value as true, so a step that leaves it out gets the red circle.
   */
  isError?: boolean;
  dateTime?: string;
  showDate?: boolean;
}

/**
 * The radius is half the size, which makes a circle at whatever size is asked for; at 16 the check
 * inside is 11.2 wide.
 */
export const Tick = ({size}: {size: number}) => (
  <View style={[look.middle, {width: size, height: size, borderRadius: size / 2, backgroundColor: ink.green}]}>
    <Icon name="check" size={size * 0.7} color={color.white} />
  </View>
);

export const StepCircle = ({icon, isError}: {icon?: string; isError: boolean}) => (
  <View style={[look.middle, styles.circle, {backgroundColor: isError ? OrderStatusColors.Red_100 : '#C7FFDA'}]}>
    <Icon name={icon} size={14} color={isError ? ink.red : OrderStatusColors.Green} />
  </View>
);

/**
 * Being done is asked first: on the way out a done step is matched as well, and would otherwise
 * get the circle instead of the tick.
 */
function StepIcon({icon, isActive, isStatusMatched, isError = true}: StepProps) {
  if (isActive) return <Tick size={16} />;
  return isStatusMatched ? <StepCircle icon={icon} isError={isError} /> : <View style={styles.dot} />;
}

function IconWithInfo(step: StepProps) {
  const {status, isActive, isStatusMatched, dateTime, showDate} = step;
  // Done steps can be matched too, so the current step is the one that is matched and not yet
  // done. A date reads "on" for a step that has been reached and "by" for one still to come.
  return (
    <View accessible aria-current={isStatusMatched && !isActive ? 'step' : undefined} style={styles.step}>
      <View style={[look.middle, styles.circle]}>
        <StepIcon {...step} />
      </View>
      <Text maxFontSizeMultiplier={MOST} style={[isStatusMatched ? styles.ownLabel : styles.label, look.centred]}>
        {status}
      </Text>
      {showDate ? (
        <Text style={[isStatusMatched ? styles.ownDate : styles.date, look.centred]}>
          {`${isActive || isStatusMatched ? 'on' : 'by'} ${dateTime}`}
        </Text>
      ) : null}
    </View>
  );
}

const SeparatorHorizontal = ({percentage = 0, isFailed = false}: {percentage?: number; isFailed?: boolean}) => (
  <View style={styles.track}>
    <View style={[look.fill, {width: `${percentage}%`, backgroundColor: isFailed ? ink.red : ink.green}]} />
  </View>
);

export function HorizontalTimeline({status, trackingData = []}: {status?: string; trackingData?: StepDates[]}) {
  const timeline = timelineOf(status);
  if (!timeline) return null;
  // Dates go to the steps by position, so trackingData has to come in the order of the steps. The
  // real date wins over the expected one.
  const dates = trackingData.map(({date, expectedDate}) => formatDate(date || expectedDate));
  // The label is the key, so the labels of one timeline have to differ. Of four steps the first
  // three draw a line after them.
  return (
    <View testID="timeline" style={[styles.row, {minHeight: timeline.height}]}>
      {timeline.steps.map(({line, hasDate, ...step}, place) => (
        <Fragment key={step.status}>
          <IconWithInfo {...step} dateTime={dates[place]} showDate={hasDate && Boolean(dates[place])} />
          {place < timeline.steps.length - 1 ? <SeparatorHorizontal {...line} /> : null}
        </Fragment>
      ))}
    </View>
  );
}

const GREY = '#D1D5DB';
/** A label is wider than its icon by so much at each side, and lies under the lines there. */
const OVERHANG = 20;
/** A quarter of a small phone's width holds no larger words. */
const MOST = 1.2;

/**
 * A step is 24 + 2 * 20 = 64 wide, but its negative margins leave it 24 in the row, so the lines
 * run up to the circles. The row's padding of 20 gives the outer labels their room. A track of
 * height 2, set 11 down, has its middle at 12, which is that of the circle.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: OVERHANG},
  step: {alignItems: 'center', width: 24 + 2 * OVERHANG, marginHorizontal: -OVERHANG},
  circle: {width: 24, height: 24, borderRadius: 12},
  dot: {width: 10, height: 10, borderRadius: 5, backgroundColor: GREY},
  track: {flexShrink: 1, width: 67, height: 2, marginTop: 11, overflow: 'hidden', borderRadius: 1, backgroundColor: GREY},
  label: {...face('book', 'pico', ink.faint), marginTop: 4},
  ownLabel: {...face('bold', 'nano'), marginTop: 4},
  date: face('book', 'femto', ink.faint),
  ownDate: face('bold', 'femto'),
});
