/*
 * Draws a component that comes at run time out of a code bundle, picked from the bundle's exports
 * by name. The hook asks for the bundle and hands back the component, or undefined while there is
 * none; the view then draws it inside an error boundary, so that a failure stays within its own
 * gap. In developer mode a button raises a counter that belongs both to the question and to the
 * bundle's id, which is how a press leads to another load.
 */
import {Component, type ComponentType, type ReactNode, useState} from 'react';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {Text, Touchable, View} from '#/platform/views';
import {applyFilters} from '../hooks/hooks';
import type {AnyRecord} from '../types';
import {loadBundle} from './bundles';

interface RemoteModule {
  url?: string;
  moduleName: string;
  /** A new value fetches the bundle again. */
  reloadKey: number;
}

/** The component that a bundle exports under this name, once it is there. */
export function useRemoteComponent({url, moduleName, reloadKey}: RemoteModule): ComponentType<AnyRecord> | undefined {
  async function load() {
    // With the same url, a key that goes from 0 to 1 turns the id from `<url>_0` into `<url>_1`,
    // so the two loads are told apart. The `!` relies on `useAnswer` not calling this while its
    // question is falsy, as it is without a url.
    const exports = await loadBundle({url: url!, bundleId: `${url}_${reloadKey}`, debug: true});
    const View = exports?.[moduleName] as ComponentType<AnyRecord> | undefined;
    // The component travels inside an object because it may itself be a function, and React's
    // state setters call a function they are given instead of keeping it.
    return View && {View};
  }
  return useAnswer(url && [url, moduleName, reloadKey], load).lastAnswer?.View;
}

/** Remote code that fails while it is drawn leaves a gap, until another component comes; the page around it stands. */
class Boundary extends Component<{around?: ComponentType<AnyRecord>; children: ReactNode}, {failed: boolean}> {
  override state = {failed: false};

  static getDerivedStateFromError() {
    return {failed: true};
  }

  override componentDidCatch(error: unknown) {
    console.error('A remote component failed', error);
  }

  override componentDidUpdate({around}: {around?: ComponentType<AnyRecord>}) {
    // The comparison prevents a loop: clearing the flag for the same component would draw it
    // again, fail again and come back here without end.
    if (this.state.failed && around !== this.props.around) this.setState({failed: false});
  }

  override render() {
    return this.state.failed ? null : this.props.children;
  }
}

interface RemoteComponentProps {
  url?: string;
  componentName: string;
  props?: AnyRecord;
}

export function RemoteComponent({url, componentName, props = {}}: RemoteComponentProps) {
  const [reloadKey, setReloadKey] = useState(0);
  const Remote = useRemoteComponent({url, moduleName: componentName, reloadKey});
  const canReload = applyFilters('is_developer_mode_active', false);
  return (
    <View>
      <Boundary around={Remote}>{Remote ? <Remote {...props} /> : null}</Boundary>
      {canReload ? (
        <Touchable accessibilityRole="button" onPress={() => setReloadKey((key) => key + 1)}>
          <Text>Reload</Text>
        </Touchable>
      ) : null}
    </View>
  );
}
