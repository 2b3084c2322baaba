/*
 * Turns its own attributes and inner blocks into a small page and lets BlocksView draw it, passing
 * on the action and scroll handlers.
 */
import {useMemo} from 'react';
import {useKept} from '#/corvana-core/data-sources/kept';
import type {BlockViewProps} from '#/corvana-core/types';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {recordOf} from '#/corvana-screens/core-blocks/attributes';
import {listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {Layout} from '#/corvana-ui/atoms/layout';
import type {ViewStyle} from '#/platform/views';

/** A box around other blocks, which see the page's data. */
export function LayoutBlock({attributes: given, innerBlocks, onAction, currentAction, handleScroll}: BlockViewProps) {
  const attributes = useKept(given);
  // The memo compares by reference, so attributes go through useKept first; a new page object is
  // made when either input changes.
  const page = useMemo(() => ({attributes, blocks: listedBlocks(innerBlocks)}), [attributes, innerBlocks]);
  return (
    <Layout style={recordOf<ViewStyle>(attributes.style)}>
      <BlocksView inAppPage={page} onAction={onAction} currentAction={currentAction} handleScroll={handleScroll} />
    </Layout>
  );
}
