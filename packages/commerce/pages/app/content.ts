/** The shop's blogs and pages, as its owner writes them in the store. */
import {getOption} from '#/corvana-core/settings/build-config';
import type {Block, InAppPageDefinition} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG} from '#/corvana-screens/actions/tell';
import {anchored, FILL, FULL_SCREEN, fromShop, type Pages, shopIcons, shortDate} from '../parts';

/**
 * This stays in the definitions as template text, braces included. The three pages here that fetch
 * hand it to fromShop, so what they read depends on the params of the action that opened them.
 */
const OPENED_WITH = '{{currentAction.params}}';
/**
 * A bare path without braces, so that it can be set inside longer templates: with .title after it,
 * it becomes {{blockItem.node.title}}.
 */
const entry = 'blockItem.node';

const blogPage = (title: string, blocks: Block[]): InAppPageDefinition => ({
  title,
  toolBarItems: shopIcons(),
  dataSource: {},
  blocks,
});

/**
 * Shared by the list of articles and the single article, so a path changed here changes both. An
 * article without a picture or excerpt gives an empty text through the ?? fallback.
 */
const article = {
  id: `{{${entry}.id}}`,
  title: `{{${entry}.title}}`,
  featureImg: `{{${entry}.image?.src ?? ""}}`,
  excerpt: `{{${entry}.excerptHtml ?? ""}}`,
  contentHtml: `{{${entry}.contentHtml}}`,
  blockItem: '{{blockItem}}',
};
const author = `{{${entry}.author.name}}`;
/**
 * Unlike the templates above, shortDate is given the path without braces.
 */
const published = shortDate(`${entry}.publishedAt`);

const blogs = () =>
  blogPage('Blog Posts Category', [
    anchored('my-account-menu', 'corvana/actionbar', {
      dataSource: fromShop('posts', OPENED_WITH, 'data.data.blogs.edges'),
      hasPages: false,
      title: `{{${entry}.title}}`,
      corvanaAction: {action: 'OPEN_BLOG_LIST', params: {id: `{{${entry}.id}}`, title: `{{${entry}.title}}`}},
    }),
  ]);

const articles = () =>
  blogPage('Blog Posts', [
    anchored('my-account-menu', 'corvana/post-item', {
      dataSource: fromShop('post', OPENED_WITH, 'data.data.blog.articles.edges'),
      hasPages: false,
      ...article,
      meta: [
        {iconName: 'user', title: author},
        {iconName: 'clock', title: published},
      ],
      containerStyle: FILL,
      __corvanaAttributes: {
        errorViewAttribute: {message: SOMETHING_WENT_WRONG},
        emptyViewAttribute: {message: 'There are no articles here'},
      },
      corvanaAction: {action: 'OPEN_POST_DETAIL_PAGE', params: {pageData: '{{blockItem}}'}},
    }),
  ]);

/**
 * Nothing is fetched here, as the dataSource of blogPage is empty. The templates read the same
 * blockItem.node paths as the list, whose action passes the tapped item along as pageData.
 */
const oneArticle = () =>
  blogPage(' ', [
    anchored('my-account-menu', 'corvana/post-header', {
      ...article,
      timeStamp: published,
      authorName: author,
      corvanaAction: {action: 'NO_ACTION', params: {}},
    }),
    anchored('widget-description', 'corvana/expandable-text-block', {
      content: article.contentHtml,
      accessButton: false,
      expanded: true,
      expandable: false,
    }),
  ]);

const page = 'blockData.data?.data?.page';
const WEB_VIEW = 'f496b61a-56c9-4862-b4a5-d5438bb530aa';

/** A page without a text of its own is made by the shop's theme on the web, and is shown from there. */
function shopPage(): InAppPageDefinition {
  // The query is plain text behind the template: a page at /pages/about is opened as
  // /pages/about?from_mobile_app=1.
  const address = `{{${page}.onlineStoreUrl}}?from_mobile_app=1`;
  const style = getOption('shopify_product_description_css', '');
  const head = `<meta name="viewport" content="width=device-width, initial-scale=1.0"><style>${style}</style>`;
  // The two web views exclude each other by their __display. With a body the second shows it; with
  // an empty body and an onlineStoreUrl the first opens the address; with neither, both stay
  // hidden. In the first test the url is checked before .body is read, so a page that has not
  // arrived yet stops it early.
  return {
    title: ' ',
    attributes: {showLoadingTillData: true, renderType: 'normal', ...FULL_SCREEN},
    toolBarItems: shopIcons(),
    dataSource: fromShop('page', OPENED_WITH),
    blocks: [
      anchored(WEB_VIEW, 'corvana/webview', {
        url: address,
        source: {uri: address},
        __display: `{{Boolean(${page}?.onlineStoreUrl) && !${page}.body}}`,
      }),
      // As an attribute of its own the style is no template, whatever braces it holds.
      anchored(WEB_VIEW, 'corvana/webview', {
        url: '',
        source: 'html',
        preHtml: head,
        html: `{{${page}.body}}`,
        ___excludeParsing: ['preHtml'],
        __display: `{{Boolean(${page}?.body)}}`,
      }),
    ],
  };
}

/**
 * Each call builds the definitions anew, and shopPage reads the style option at that moment, so
 * pages built earlier keep the style they were built with.
 */
export const contentPages = (): Pages => ({
  postTitleList: blogs(),
  postList: articles(),
  postDetail: oneArticle(),
  pageDetail: shopPage(),
});
