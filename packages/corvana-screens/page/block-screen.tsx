import {type ReactNode, useMemo, useRef, useState} from 'react';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {PageStateProvider} from '#/corvana-core/state/page-state';
import type {Action} from '#/corvana-core/types';
import {AnimatedValueProvider} from '../blocks/blocks-view';
import type {ScreenHandle} from '../header/header';
import {Boundary} from '../layout/boundary';
import {useIsMounted} from './is-mounted';
import {SampleModal} from './modal-frame';
import {Page} from './page';
import {PageFailure} from './page-failure';
import {pageIdHelper} from './page-id';
import {InlinePagesAround} from './pages-around';
import {createScreenState} from './screen-state';

export interface ScreenParams {
  /** What opened the screen. */
  action?: Action;
  pageId?: string;
  blockListKey?: string;
  /** From code that draws the screen itself; the navigator's own handle comes first. */
  navigation?: ScreenHandle;
}

export interface BlockScreenProps {
  drawerContent?: boolean;
  _pageId?: string;
  route?: {name?: string; params?: ScreenParams};
  navigation?: ScreenHandle;
  /** Everything else reaches the page, and comes before what the screen tells it. */
  [member: string]: unknown;
}

/**
 * A screen can stay while what it shows is replaced, as in a swipe from product to product or in a tab. What was chosen for the
 * last one must not count for the next: it begins anew with another key, or without keys with another action. Where there is a
 * key, the action says nothing: it is a new one also when the same product has been read again.
 */
function useOpening({blockListKey, action}: ScreenParams = {}): string {
  const last = useRef({action, count: 0});
  if (last.current.action !== action) last.current = {action, count: last.current.count + 1};
  return blockListKey ?? `opening ${last.current.count}`;
}

/** Every screen of the app: a page with a state of its own, which ends with the screen. */
export function BlockScreen(props: BlockScreenProps) {
  const isActivated = usePluginStore((state) => state.allPluginsActivated);
  const opening = useOpening(props.route?.params);
  return props.drawerContent && !isActivated ? null : <Screen key={opening} {...props} />;
}

function Screen({drawerContent, _pageId, route, navigation, ...others}: BlockScreenProps) {
  const [waitsForTransition] = useState(() => getExtensionAsBoolean('corvana-performance', 'enable_blockscreen_is_mount_check'));
  const params = route?.params ?? {};
  const {action} = params;
  const pageId = pageIdHelper({action, drawerContent, _pageId, urlPageId: params.pageId});
  const isModal = route?.name === 'BlockScreenModal';

  const inlinePages = useMemo(() => [action?.inAppPage], [action?.inAppPage]);

  const page = (
    <InlinePagesAround value={inlinePages}>
      <Boundary name={`The page "${pageId}"`} instead={(again) => <PageFailure onReload={again} />}>
        <Page
          pageId={pageId}
          action={action}
          isModal={isModal}
          updateTitle={route?.name !== 'ModalScreen'}
          blockListKey={isModal ? undefined : params.blockListKey}
          navigation={navigation ?? params.navigation}
          {...others}
        />
      </Boundary>
    </InlinePagesAround>
  );
  const screen = (
    <AnimatedValueProvider>
      <PageStateProvider createStore={createScreenState(pageId, action)}>
        {isModal ? (
          <SampleModal
            closeButton={action?.closeButton as boolean | undefined}
            centered={action?.centered as boolean | undefined}
          >
            {page}
          </SampleModal>
        ) : (
          page
        )}
      </PageStateProvider>
    </AnimatedValueProvider>
  );
  return waitsForTransition ? <AfterTransition>{screen}</AfterTransition> : screen;
}

/** Leaves a slow phone to the transition first. */
function AfterTransition({children}: {children: ReactNode}) {
  return useIsMounted() ? children : null;
}
