import {type ComponentType, PureComponent, type ReactNode} from 'react';
import {isRepeatable} from '#/corvana-core/data-sources/run';
import type {BlockItemProps} from '#/corvana-core/types';
import {BlocksListView} from '../lists/blocks-list-view';
import {ListScope, newListScope} from '../lists/list-state';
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

  override componentDidUpdate(before: BlockItemProps) {
    if (this.state.failed && before !== this.props) this.setState({failed: false});
  }

  /** Draws the blocks inside this one. */
  protected get nested(): ComponentType<BlockItemProps> {
    return this.props.BlockItemRender ?? BlockItem;
  }

  override render(): ReactNode {
    const {props, nested} = this;
    if (this.state.failed || !props.block) return null;
    if (props.blockListItem || !isRepeatable(props.block.attributes?.dataSource)) {
      return <SingleBlock {...props} BlockItem={BlockItem} BlockItemRender={nested} />;
    }
    return <BlocksListView {...props} Block={blockTypeOf(props)} BlockItem={BlockItem} BlockItemRender={nested} />;
  }
}

/** Draws a block with a list state of its own. */
export class BlockItemRender extends BlockItem {
  private readonly list = newListScope();

  protected override get nested() {
    return BlockItemRender;
  }

  override render() {
    return <ListScope value={this.list}>{super.render()}</ListScope>;
  }
}
