/*
 * Turns stored pages, blogs, articles, metaobjects and redirects into storefront answers. The
 * query resolvers find entries in the shop's world and pass them, with the request, to the answer
 * builders. Plain values are filled in at once, while nested fields such as a blog's articles or a
 * metaobject's references are functions that do their work when called. This lets blogs and
 * articles point at each other without endless building. Single lookups that find nothing give
 * null.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {Article, ContentPage, Metaobject, World} from '../types';
import {globalId, numberOf} from './ids';
import {metafieldFields} from './metafields';
import {connection, type PagingArguments} from './paging';
import {imageAnswer, mediaAnswer} from './pictures';
import {productAnswer} from './products';
import type {Answer, RootFields, StorefrontRequest} from './schema';
import {findProduct} from './shelf';
import {dateTime, plainText, truncated} from './values';

type Blog = World['blogs'][number];
type Named = {id?: string | null; handle?: string | null};

const noSeo = {title: null, description: null};

/**
 * A given id decides alone: with id and handle both present, a handle that belongs to another
 * entry changes nothing. With neither, no stored handle equals undefined, so the result is
 * undefined.
 */
const findNamed = <Entry extends {id: number; handle: string}>(entries: Entry[], kind: string, {id, handle}: Named) =>
  entries.find((entry) => (id ? entry.id === numberOf(kind, id) : entry.handle === handle));

/**
 * One reading of the clock serves both dates, so createdAt and updatedAt agree within an answer.
 * The metafield callback returns the finished object, so it must not be called before the
 * assignment is complete.
 */
export function pageAnswer(page: ContentPage, {shop, origin}: StorefrontRequest): Answer<Storefront.Page> {
  const id = globalId('Page', page.id);
  const since = shop.now();
  const answer: Answer<Storefront.Page> = {
    __typename: 'Page',
    id,
    handle: page.handle,
    title: page.title,
    body: page.body,
    bodySummary: truncated(plainText(page.body), 150),
    onlineStoreUrl: `${origin}/pages/${page.handle}`,
    seo: noSeo,
    createdAt: dateTime(since),
    updatedAt: dateTime(since),
    ...metafieldFields({metafields: [], id, since, answer: () => answer}),
  };
  return answer;
}

export function articleAnswer(article: Article, blog: Blog, request: StorefrontRequest): Answer<Storefront.Article> {
  const id = globalId('Article', article.id);
  // The first word becomes the first name and the rest the last name: 'Ann Mary Lee' gives 'Ann'
  // and 'Mary Lee', a lone 'Ann' gives an empty last name.
  const [firstName = '', ...lastNames] = article.author.split(' ');
  const author = {name: article.author, firstName, lastName: lastNames.join(' '), email: 'hello@velmora.example', bio: null};
  const answer: Answer<Storefront.Article> = {
    __typename: 'Article',
    id,
    handle: article.handle,
    title: article.title,
    author,
    authorV2: author,
    blog: () => blogAnswer(blog, request),
    contentHtml: article.body,
    content: ({truncateAt}: Storefront.ArticleContentArgs) => truncated(plainText(article.body), truncateAt),
    excerptHtml: article.excerpt,
    excerpt: ({truncateAt}: Storefront.ArticleExcerptArgs) => truncated(plainText(article.excerpt), truncateAt),
    image: () => imageAnswer(article.picture, request),
    publishedAt: dateTime(article.publishedAt),
    tags: article.tags,
    onlineStoreUrl: `${request.origin}/blogs/${blog.handle}/${article.handle}`,
    seo: noSeo,
    ...metafieldFields({metafields: [], id, since: article.publishedAt, answer: () => answer}),
  };
  return answer;
}

/**
 * Oldest first; a negative difference puts the earlier article in front.
 */
const byAge = (one: Article, other: Article) => one.publishedAt.getTime() - other.publishedAt.getTime();
const byTitle = (one: Article, other: Article) => one.title.localeCompare(other.title, 'en');

export function blogAnswer(blog: Blog, request: StorefrontRequest): Answer<Storefront.Blog> {
  const id = globalId('Blog', blog.id);
  const answer: Answer<Storefront.Blog> = {
    __typename: 'Blog',
    id,
    handle: blog.handle,
    title: blog.title,
    onlineStoreUrl: `${request.origin}/blogs/${blog.handle}`,
    seo: noSeo,
    // Sorts a copy, since sort would otherwise rearrange the stored articles for later requests. A
    // sort key other than TITLE, or none, gives oldest first.
    articles: ({sortKey, ...page}: Storefront.BlogArticlesArgs) =>
      connection(
        [...blog.articles].sort(`${sortKey}` === 'TITLE' ? byTitle : byAge),
        page,
        (article) => article.id,
        (article) => articleAnswer(article, blog, request),
      ),
    articleByHandle: ({handle}: Storefront.BlogArticleByHandleArgs) => {
      const article = blog.articles.find((candidate) => candidate.handle === handle);
      return article ? articleAnswer(article, blog, request) : null;
    },
    ...metafieldFields({metafields: [], id, since: request.shop.now(), answer: () => answer}),
  };
  return answer;
}

/** Products are named by id, pictures by file. */
function referenceAnswer(text: string, request: StorefrontRequest) {
  const {world} = request.shop;
  const product = findProduct(world, numberOf('Product', text));
  if (product) return productAnswer(product, request);
  // A picture is found through the products that carry it, and the first with this file name wins
  // when several share it.
  const picture = world.products.flatMap(({pictures}) => pictures).find(({file}) => file === text);
  return picture ? mediaAnswer({kind: 'image', picture}, request) : null;
}

function fieldAnswer(
  {key, value, type}: Metaobject['fields'][number],
  request: StorefrontRequest,
): Answer<Storefront.MetaobjectField> {
  // list.product_reference is a list, product_reference is a single reference, and
  // list.number_integer is neither. The single case below must rule lists out because their type
  // ends in _reference too.
  const isList = /^list\..*_reference$/.test(type);
  return {
    key,
    value,
    type,
    reference: () => (type.endsWith('_reference') && !isList ? referenceAnswer(value, request) : null),
    references: (page: PagingArguments) =>
      isList
        ? connection(
            (JSON.parse(value) as string[]).flatMap((name) => {
              // Names that lead nowhere are dropped before paging, so page sizes count entries
              // that exist. The value has to be the JSON text of an array, or this field throws.
              const answer = referenceAnswer(name, request);
              return answer ? {name, answer} : [];
            }),
            page,
            ({name}) => name,
            ({answer}) => answer,
          )
        : null,
  };
}

export function metaobjectAnswer(metaobject: Metaobject, request: StorefrontRequest): Answer<Storefront.Metaobject> {
  const {id, type, handle, fields} = metaobject;
  return {
    __typename: 'Metaobject',
    id: globalId('Metaobject', id),
    type,
    handle,
    updatedAt: dateTime(request.shop.now()),
    fields: () => fields.map((field) => fieldAnswer(field, request)),
    field: ({key}: Storefront.MetaobjectFieldArgs) => {
      const field = fields.find((candidate) => candidate.key === key);
      return field ? fieldAnswer(field, request) : null;
    },
  };
}

function page(named: Named, request: StorefrontRequest) {
  const found = findNamed(request.shop.world.pages, 'Page', named);
  return found ? pageAnswer(found, request) : null;
}

function blog(named: Named, request: StorefrontRequest) {
  const found = findNamed(request.shop.world.blogs, 'Blog', named);
  return found ? blogAnswer(found, request) : null;
}

export const contentQueries: RootFields<Storefront.QueryRoot> = {
  page,
  pageByHandle: page,
  blog,
  blogByHandle: blog,

  blogs: ({sortKey: _, query: __, ...list}: Storefront.QueryRootBlogsArgs, request) =>
    connection(
      request.shop.world.blogs,
      list,
      ({id}) => id,
      (entry) => blogAnswer(entry, request),
    ),

  metaobjects: ({type, sortKey: _, ...list}: Storefront.QueryRootMetaobjectsArgs, request) =>
    connection(
      request.shop.world.metaobjects.filter((entry) => entry.type === type),
      list,
      ({id}) => id,
      (entry) => metaobjectAnswer(entry, request),
    ),

  /** Asked for one path, bare or as `path:/sale`. */
  urlRedirects({query, ...list}: Storefront.QueryRootUrlRedirectsArgs, request) {
    // Takes off the prefix and then one pair of matching quotes: path:"/sale" becomes /sale, while
    // a quote on one end stays. A missing or empty query leaves nothing to compare, so the filter
    // lets each redirect through.
    const asked = query?.replace(/^path:/, '').replace(/^(['"])(.*)\1$/, '$2');
    const {redirects} = request.shop.world;
    // Ids are places in the whole list, counted from one before filtering, so the third redirect
    // has id 3 whether it is asked for alone or listed. Inserting or removing a redirect shifts
    // the ids after it.
    return connection(
      redirects.map((redirect, place) => ({...redirect, id: place + 1})).filter(({path}) => !asked || path === asked),
      list,
      ({id}) => id,
      ({id, path, target}) => ({id: globalId('UrlRedirect', id), path, target}),
    );
  },
};
