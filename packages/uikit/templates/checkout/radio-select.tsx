/*
 * Lets the shopper choose between a one-time purchase and a subscription plan. `RadioSelect` keeps
 * the plans and the chosen row; each `OptionRow` keeps its own pick and, while chosen, writes its
 * plan id to the page value `subscrtiption`. The one-time row has no plans, so it writes null.
 * Changing rows therefore needs no extra clearing step: the row that becomes chosen overwrites the
 * value.
 */
import {useEffect, useState} from 'react';
import {asList} from '#/corvana-core/templates/values';
import type {CoreDispatch} from '#/corvana-core/types';
import {StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../../../corvana-ui/theme/tokens';
import {BlockCard} from '../../cards/block-card';
import {ChoiceRow} from '../../inputs/choice-row';
import {DropDown} from '../../inputs/drop-down';
import {Glyph} from '../../primitives/glyph';

type PlanEdge = {node?: {sellingPlan?: {id?: string; name?: string}}};
/**
 * The shape handed to the drop-down: `option` is the text of an entry, '' for a plan without a
 * name.
 */
type Plan = {id?: string; option: string};

interface Props {
  /** Only the text "true" in `hideDefault` drops the one-time purchase. */
  attributes: {data?: {edges?: PlanEdge[]}; hideDefault?: unknown; label?: string};
  pageDispatch?: CoreDispatch;
}

const plansIn = (edges: unknown): Plan[] =>
  asList<PlanEdge>(edges).map(({node}) => ({id: node?.sellingPlan?.id, option: node?.sellingPlan?.name ?? ''}));

/**
 * `plansIn` builds a new array on every render, so plans are compared by their ids, as in 'a,b'
 * against 'a,c'. Comparing the arrays themselves would differ every time, and the `setPlans` call
 * made during render would loop.
 */
const idsOf = (plans: Plan[]) => plans.map(({id}) => id).join();

/** Once or by subscription. The page value `subscrtiption` holds the chosen plan, or null. */
export function RadioSelect({attributes: {data, hideDefault, label}, pageDispatch}: Props) {
  const given = plansIn(data?.edges);
  // Held in state so that plans already shown survive a later render whose data is empty.
  const [plans, setPlans] = useState(given);
  const [choice, setChoice] = useState('onetime');
  const hidesOnce = hideDefault === 'true';
  // Beside the one-time purchase the first plans that came stay.
  if (given.length > 0 && (plans.length === 0 || (hidesOnce && idsOf(given) !== idsOf(plans)))) setPlans(given);
  // With the one-time row gone, the subscription row counts as chosen even though `choice` still
  // says 'onetime'.
  const onlySubscribes = hidesOnce && plans.length > 0;
  const row = (id: string) => ({isChosen: onlySubscribes || choice === id, onPress: () => setChoice(id), pageDispatch});
  return (
    <BlockCard attributes={{title: label || 'Mode of purchase', accessButton: ''}}>
      <View accessibilityRole="radiogroup" style={styles.list}>
        {onlySubscribes ? null : <OptionRow {...row('onetime')} label="One Time purchase" plans={[]} />}
        {plans.length > 0 ? <OptionRow key={idsOf(plans)} {...row('subscribe')} label="Subscribe" plans={plans} /> : null}
      </View>
    </BlockCard>
  );
}

interface OptionRowProps extends Pick<Props, 'pageDispatch'> {
  label: string;
  plans: Plan[];
  isChosen: boolean;
  onPress(): void;
}

/** It remembers its pick, which counts only while the row is the chosen one. */
function OptionRow({plans, pageDispatch, ...row}: OptionRowProps) {
  const {isChosen} = row;
  // A position in `plans`, not an id. The subscription row is keyed by its plan ids, so a new set
  // of plans remounts it and the pick starts again at 0 instead of pointing into another list.
  const [picked, setPicked] = useState(0);
  const planId = plans[picked]?.id ?? null;
  // Runs on mount, on becoming chosen and on a new pick. A pick in the row that isn't chosen stays
  // silent until that row is chosen. `pageDispatch` should keep its identity, or each render would
  // write the value again.
  useEffect(() => {
    if (isChosen) pageDispatch?.({type: 'set_value', name: 'subscrtiption', value: planId});
  }, [isChosen, planId, pageDispatch]);
  return (
    <ChoiceRow
      {...row}
      mark={<Glyph name={isChosen ? 'check-circle' : 'circle'} status={isChosen ? 'primary' : 'grey'} size={16} />}
    >
      {plans.length > 0 ? (
        <View style={styles.plans}>
          <DropDown attributes={{data: plans}} onSelect={setPicked} />
        </View>
      ) : null}
    </ChoiceRow>
  );
}

const styles = StyleSheet.create({
  list: {margin: spacing.base, marginTop: 0, borderWidth: 1, borderBottomWidth: 0, borderColor: color.light},
  plans: {flexDirection: 'row', paddingHorizontal: spacing.base, paddingBottom: spacing.base},
});
