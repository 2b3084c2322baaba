/** The kit's page blocks, for code that embeds or registers them. None has a block name of its own. */

export {AutoHeightWebViewBlock} from '#/commerce/web-view/auto-height-block';
export {CorvanaWebView} from '#/commerce/web-view/web-view-block';
export {Menu} from '#/corvana-screens/core-blocks/containers/menu';
export {LoadingBar} from '#/corvana-screens/web-view/loading-bar';
export {isEditable} from '#/corvana-ui/fields/field-blocks';
export {FormHiddenBlock} from '#/corvana-ui/fields/hidden-field';
export {ColumContainer, ColumItem} from '#/corvana-ui/pages/containers';
export {LayoutIcon as ToolbarIcon} from '../rows/layout-icon';
export {CorvanaTab} from './corvana-tab';
export {ButtonComponent, FormInputBlock, SocialLoginHelper} from './form-blocks';
export {InAppPage, SkeletonPlaceholderBlocks, TabViewExample} from './layout-blocks';
export {NativeJSONBlock} from './native-json-block';
