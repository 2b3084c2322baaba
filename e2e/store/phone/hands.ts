/** What a shopper sees and does on a played phone. Of several views that fit, the one drawn last lies on top. */
import type {Phone, View} from './phone';

type Wanted = string | RegExp;

interface Sight {
  what: string;
  find(): View | undefined;
}

const PATIENCE = 60_000;
/** A finger comes when nothing has been answered or drawn for that long. A page that never comes to rest is tapped all the same. */
const AT_REST = 150;
const LONGEST_WAIT_FOR_REST = 8000;

const fits = (text: unknown, wanted: Wanted) =>
  typeof text === 'string' && (typeof wanted === 'string' ? text === wanted : wanted.test(text));

export function handsOn({screen, faults, platform, isAtRest}: Phone) {
  const sight = (what: string, fitting: (view: View) => boolean): Sight => ({
    what,
    find: () => screen.all().filter(fitting).at(-1),
  });
  const having = (prop: string) => (wanted: Wanted) => sight(`${prop} ${wanted}`, ({props}) => fits(props[prop], wanted));
  const text = (wanted: Wanted) =>
    sight(`text ${wanted}`, (view) => view.name === 'RCTText' && fits(screen.textOf(view), wanted));

  async function until<Found>(find: () => Found | undefined, what: string): Promise<Found> {
    for (const end = Date.now() + PATIENCE; Date.now() < end; await new Promise((resolve) => setTimeout(resolve, 30))) {
      const found = find();
      if (found) return found;
    }
    throw new Error([`${platform}: no ${what}`, ...faults, `Drawn: ${screen.texts().join(' | ')}`].join('\n'));
  }

  const see = ({what, find}: Sight) => until(find, what);

  async function atRest(wanted: Sight): Promise<View> {
    await see(wanted);
    const end = Date.now() + LONGEST_WAIT_FOR_REST;
    await until(() => isAtRest(AT_REST) || Date.now() > end, 'rest');
    return see(wanted);
  }

  async function tap(wanted: Sight): Promise<void> {
    await atRest(wanted);
    const pressable = () => {
      const view = wanted.find();
      const found = view && screen.pressableAt(view);
      return (found?.props.accessibilityState as {disabled?: boolean} | undefined)?.disabled ? undefined : found;
    };
    screen.send(await until(pressable, `${wanted.what} that can be tapped`), 'topClick');
  }

  return {
    until,
    text,
    id: having('testID'),
    label: having('accessibilityLabel'),
    see,
    tap,
    type: async (wanted: Sight, words: string) => screen.send(await atRest(wanted), 'topChange', {text: words, eventCount: 1}),
  };
}
