/**
 * Blocks that the first screen does not wait for. Their views stand together in a file `views.later.tsx`, which the browser
 * gets with the script that comes later. What names them is registered at once.
 */
import {type ComponentType, createContext, type ReactNode, useContext} from 'react';
import type {BlockType, BlockViewProps} from '#/corvana-core/types';
import {laterView} from '#/platform/later';
import {View as Box, Spinner} from '#/platform/views';
import {SOMETHING_WENT_WRONG} from '../actions/tell';
import {ErrorView} from '../core-blocks/errors/error-layout';
import {BackIcon} from '../header/buttons';

// biome-ignore lint/suspicious/noExplicitAny: each view declares the attributes that it reads
type View = ComponentType<any>;
type Views = Record<string, View>;

const loaders: (() => Promise<Views>)[] = [];
let areWanted = false;

/** The block that draws the header of its page. Until its view has come, the page would have no way back. */
export const HeaderOwner = createContext<BlockType | undefined>(undefined);

type Place = Pick<BlockViewProps, 'Block' | 'onAction'>;

function Placeholder({Block, onAction, children}: Place & {children: ReactNode}) {
  const owner = useContext(HeaderOwner);
  if (!owner || Block !== owner) return children;
  return (
    <Box style={{flexGrow: 1}}>
      <Box style={{height: 62, flexDirection: 'row', alignItems: 'center'}}>
        <BackIcon handleAction={onAction} standard={{}} />
      </Box>
      {children}
    </Box>
  );
}

const Waiting = ({Block, onAction}: Place) => (
  <Placeholder Block={Block} onAction={onAction}>
    <Box style={{flexGrow: 1, justifyContent: 'center', padding: 48}}>
      <Spinner />
    </Box>
  </Placeholder>
);

export const Missing = ({Block, onAction, onRetry}: Place & {onRetry(): void}) => (
  <Placeholder Block={Block} onAction={onAction}>
    <ErrorView errorText={SOMETHING_WENT_WRONG} onErrorRetry={onRetry} />
  </Placeholder>
);

/** For what opens over its page: until it has come, the page itself shows nothing of it. */
export const Nothing = () => null;

/**
 * For tables of blocks: `const later = laterViews(() => import('./views.later'))`, then `later('OrderList')`. A view in the midst
 * of a page names a stand-in of its own height, or what lies below it would move when it comes.
 * `missing` takes its place after a try that failed or takes too long.
 */
export function laterViews<Known extends Views>(load: () => Promise<Known>) {
  let arrived: Known | undefined;
  const fetchAll = async () => (arrived ??= await load());
  loaders.push(fetchAll);
  // The table of a plugin runs when the shop's configuration switches it on, by when the others may be there.
  if (areWanted) fetchAll().catch((error) => console.warn('Some views will be fetched when they are needed', error));

  /** A plugin can be activated again while its blocks are shown: with a new view they would lose their state. */
  const made = new Map<string, View>();
  return (name: keyof Known & string, standIn: View = Waiting, missing: View = Missing): (() => View) => {
    const fetchOne = async () => ({default: (await fetchAll())[name]!});
    const LaterView = made.get(name) ?? laterView(fetchOne, {standIn, missing}, () => arrived?.[name]);
    made.set(name, LaterView);
    return () => LaterView;
  };
}

/** From then on such a block is drawn like any other: its view is there, and its module runs when it is first drawn. */
export function haveLaterViews(): Promise<unknown> {
  areWanted = true;
  return Promise.all(loaders.map((load) => load()));
}
