/** Blocks whose views come from a bundle of code that the shop publishes. */
import {RemoteComponent} from '#/corvana-core/remote-code/remote-component';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';

interface Attributes {
  url?: string;
  componentName?: string;
}

/** The remote component stands in the place of the block's own view and gets all that the view would get. */
export function RemoteBlock(props: BlockViewProps<Attributes>) {
  const {url, componentName} = props.attributes;
  return <RemoteComponent url={url} componentName={componentName || 'Block'} props={{...props}} />;
}

/** Any component of a bundle, with the properties that the page gives it. */
export function RemoteBundleBlock({attributes}: BlockViewProps<Attributes & {props?: AnyRecord}>) {
  const {url, componentName = '', props} = attributes;
  return <RemoteComponent url={url} componentName={componentName} props={props} />;
}
