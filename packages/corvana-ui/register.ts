/*
 * Ties the block names that pages carry to the components that draw them. Nothing happens on
 * import: the one exported function hands over the whole list when it is called, which has to come
 * before a page with these names is drawn. Each entry holds a function that gives the component,
 * not the component itself. Those imported at the top arrive together with this module, while
 * those made by `later` come from a module behind a dynamic import, so that their first drawing
 * may have to wait for it.
 */
import {blockType, registerBlockTypes, STILL} from '#/corvana-core/plugins/blocks';
import {laterViews} from '#/corvana-screens/blocks/later-views';
import {AppImageBlock} from './atoms/app-image';
import {BlockCard} from './cards/block-card';
import {Card} from './cards/card';
import {LayoutIcon} from './controls/layout-icon';
import {BlocksView, ColumContainer, ColumItem} from './pages/containers';
import {EmptyBlock} from './pages/empty-block';
import {FloatingButton} from './pages/floating-button';
import {ImageBlock} from './pages/image-block';
import {InAppPage} from './pages/in-app-page';
import {PageHead} from './pages/page-head';
import {SkeletonLoading} from './pages/skeleton-loading';
import {Accordion} from './rows/accordion';
import {ActionBar} from './rows/action-bar';
import {Divider, Spacer} from './rows/spacing';
import {TableCell} from './rows/table-cell';
import {TextList} from './rows/text-list';
import {ExpandableTextBlock} from './texts/expandable-text-block';
import {Html} from './texts/html';
import {RichText} from './texts/rich-text';
import {TextBlock} from './texts/text-block';
import {UiText} from './texts/ui-text';
import {Onboarding} from './welcome/onboarding';
import {SplashScreen} from './welcome/splash-screen';

/** Blocks that only help and sample pages name. */
const later = laterViews(() => import('./views.later'));

/** The library's components under the names that pages know them by. */
export function registerLibraryBlocks(): void {
  // The names are what pages refer to, so renaming one cuts off the blocks that still carry the
  // old name. Their spelling follows no single pattern, as `corvana/blocksView` beside
  // `corvana/block-card` shows, so copy a name rather than derive it. Some components stand under
  // two names: `toolbar-icon` and `layout-icon` both give LayoutIcon, `actionbar` and `menu-item`
  // both give ActionBar, and a change to either component shows under both of its names. To move a
  // view between the direct imports and `later`, change its entry here together with the module
  // that exports it.
  registerBlockTypes([
    blockType('corvana/text', () => UiText, STILL),
    blockType('corvana/html', () => Html, STILL),
    blockType('corvana/rich-text', () => RichText, STILL),
    blockType('corvana/text-block', () => TextBlock, STILL),
    blockType('corvana/expandable-text-block', () => ExpandableTextBlock, STILL),
    blockType('corvana/image', () => ImageBlock, STILL),
    blockType('corvana/app-image', () => AppImageBlock),
    blockType('corvana/toolbar-icon', () => LayoutIcon),
    blockType('corvana/layout-icon', () => LayoutIcon),
    blockType('corvana/accordion', () => Accordion, STILL),
    blockType('corvana/actionbar', () => ActionBar),
    blockType('corvana/menu-item', () => ActionBar),
    blockType('corvana/table-cell', () => TableCell),
    blockType('corvana/list', () => TextList, STILL),
    blockType('corvana/spacer', () => Spacer),
    blockType('corvana/divider', () => Divider),
    blockType('corvana/social-link-bar', later('SocialLinkBar')),
    blockType('corvana/card', () => Card, STILL),
    blockType('corvana/block-card', () => BlockCard, STILL),
    blockType('corvana/feature-card', later('FeatureCard'), STILL),
    blockType('corvana/basic-tabs', later('BasicTabs'), STILL),
    blockType('corvana/tab-block', later('TabBlock')),
    blockType('corvana/blocksView', () => BlocksView),
    blockType('core/columns', () => ColumContainer, STILL),
    blockType('core/column', () => ColumItem),
    blockType('corvana/in-app-page', () => InAppPage),
    blockType('corvana/page-head', () => PageHead),
    blockType('corvana/floating-button', () => FloatingButton),
    blockType('corvana/skeleton-placeholder', () => SkeletonLoading),
    blockType('corvana/quick-filters', later('QuickFilters')),
    blockType('corvana/frequently-used-filters', later('FrequentlyUsedFilters')),
    blockType('corvana/onboarding', () => Onboarding),
    blockType('corvana/splashScreen', () => SplashScreen),
    blockType('corvana/basic-details', later('BasicDetails')),
    blockType('shopify/empty-block', () => EmptyBlock),
    blockType('shopify/address-chooser-modal', later('ChooseAddress')),
  ]);
}
