/** What a shopper sees and does on a played phone. Of several views that fit, the one drawn last lies on top. */
import type {Phone, View} from './phone';

type Wanted = string | RegExp;

export interface Sight {
  what: string;
  find(): View | undefined;
}

const PATIENCE = 60_000;
/** A finger comes when nothing has been drawn for that long. A page that never comes to rest is tapped all the same. */
const AT_REST = 150;
const LONGEST_WAIT_FOR_REST = 2000;

const fits = (text: unknown, wanted: Wanted) =>
  typeof text === 'string' && (typeof wanted === 'string' ? text === wanted : wanted.test(text));

export function handsOn({screen, faults, platform}: Phone) {
  const having =
    (prop: string) =>
    (wanted: Wanted): Sight => ({
      what: `${prop} ${wanted}`,
      find: () =>
        screen
          .all()
          .filter(({props}) => fits(props[prop], wanted))
          .at(-1),
    });
  const text = (wanted: Wanted, inside?: Sight): Sight => ({
    what: `text ${wanted}${inside ? ` in ${inside.what}` : ''}`,
    find() {
      const above = inside?.find();
      if (inside && !above) return undefined;
      return screen
        .all(above)
        .filter((view) => view.name === 'RCTText' && fits(screen.textOf(view), wanted))
        .at(-1);
    },
  });

  async function until<Found>(find: () => Found | undefined, what: string, patience = PATIENCE): Promise<Found> {
    for (const end = Date.now() + patience; Date.now() < end; await new Promise((resolve) => setTimeout(resolve, 30))) {
      const found = find();
      if (found) return found;
    }
    throw new Error([`${platform}: no ${what}`, ...faults, `Drawn: ${screen.texts().join(' | ')}`].join('\n'));
  }

  const see = ({what, find}: Sight) => until(find, what);

  async function atRest(sight: Sight): Promise<View> {
    await see(sight);
    const end = Date.now() + LONGEST_WAIT_FOR_REST;
    await until(() => screen.stillFor() > AT_REST || Date.now() > end, 'rest');
    return see(sight);
  }

  async function tap(sight: Sight): Promise<void> {
    await atRest(sight);
    const pressable = () => {
      const view = sight.find();
      const found = view && screen.pressableAt(view);
      return (found?.props.accessibilityState as {disabled?: boolean} | undefined)?.disabled ? undefined : found;
    };
    screen.send(await until(pressable, `${sight.what} that can be tapped`), 'topClick');
  }

  return {
    until,
    text,
    id: having('testID'),
    label: having('accessibilityLabel'),
    see,
    tap,
    type: async (sight: Sight, words: string) => screen.send(await atRest(sight), 'topChange', {text: words, eventCount: 1}),
  };
}
