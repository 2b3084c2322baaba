import {PureComponent} from 'react';
import {isRepeatable} from '#/corvana-core/data-sources/run';
import type {BlockItemProps} from '#/corvana-core/types';
import {BlocksListView} from '../lists/blocks-list-view';
import {blockTypeOf} from './block-type';
import {SingleBlock} from './single-block';

/**
 * Draws one block: its view, or its list when its data source answers a list of items. A block that fails draws nothing,
 * and is tried again with other inputs; the page around it stands. It is a class because only classes can catch that.
 */
export class BlockItem extends PureComponent<BlockItemProps, {failed: boolean}> {
  override state = {failed: false};

  static getDerivedStateFromError() {
    return {failed: true};
  }

  override componentDidCatch(error: unknown) {
    console.error(`The block "${this.props.block?.name}" could not be drawn:`, error);
  }

  override componentDidUpdate(_: BlockItemProps, before: {failed: boolean}) {
    if (before.failed && this.state.failed) this.setState({failed: false});
  }

  override render() {
    const {props} = this;
    if (this.state.failed) return null;
    if (props.blockListItem || !isRepeatable(props.block.attributes?.dataSource)) {
      return <SingleBlock {...props} BlockItem={BlockItem} />;
    }
    return <BlocksListView {...props} Block={blockTypeOf(props)} BlockItem={BlockItem} />;
  }
}
