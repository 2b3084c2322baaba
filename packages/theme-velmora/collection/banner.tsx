/*
 * Turns the opening action's parameters into a data source and hands InnerBlock a banner block
 * whose attributes are templates on the collection that is read.
 */
import {FOLLOWS_CHOICES, readForList} from '#/commerce/product-lists/read-for-list';
import {InnerBlock} from '#/commerce/product-wrappers/inner-block';
import {templatesWith} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {useOpeningAction} from './opening-action';

const image = 'blockItem?.collection?.image';

/**
 * The paths start at blockItem, the single collection read below. Without a picture address, or
 * with the shop's setting off, __display comes out false.
 */
const banner = {
  image: {url: `{{${image}?.url}}`},
  thumbnail_meta: `{{${image}}}`,
  __display: `{{${image}?.url && checkIfTrueFalse(plugins.shopify.settings.show_collection_banner) ? true : false}}`,
};

/** The picture of the collection that the page was opened with. */
export function CollectionBanner(props: BlockViewProps) {
  const {collectionId, collectionIdNew, collectionHandle} = useOpeningAction(props.currentAction)?.params ?? {};
  // The older id wins if both are given. With neither, the handle is left to name the collection.
  const params = {collectionId: collectionId || collectionIdNew, collectionHandle};
  const dataSource = readForList('collection', params, 'data.data', {...FOLLOWS_CHOICES, pageStateName: 'collection'});
  const block = {
    name: 'corvana/banner',
    clientId: 'collection-banner',
    isValid: true,
    innerBlocks: props.innerBlocks,
    attributes: templatesWith(banner, {dataSource, viewSingle: true}),
  };
  return <InnerBlock of={props} block={block} />;
}
