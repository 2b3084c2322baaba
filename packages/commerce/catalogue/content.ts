/** The shop itself, its blogs and its pages. */
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {ShopifySource} from '../data-source/frame';

/**
 * This is both the ceiling for a limit that a caller gives and the number used when none is given.
 */
const MOST_ENTRIES = 100;

const article = `onlineStoreUrl id title publishedAt author {name} image {src: url(transform: {})} url: onlineStoreUrl
          excerptHtml contentHtml`;

const blogsQuery = `query blogs($first: Int) {
  blogs(first: $first) {edges {node {id title}}}
}`;

const articlesQuery = `query articles($id: ID, $first: Int) {
  blog(id: $id) {
    id
    articles(first: $first, reverse: true) {
      edges {
        node {
          ${article}
        }
      }
    }
  }
}`;

/**
 * The article is nested in its blog, so an unknown article handle still brings the blog's id and
 * title.
 */
const articleQuery = `query article($blog: String, $article: String!) {
  blog(handle: $blog) {
    id
    title
    articleByHandle(handle: $article) {
          ${article}
    }
  }
}`;

const pageQuery = `query page($id: ID, $handle: String) {
  page(id: $id, handle: $handle) {id handle title body bodySummary onlineStoreUrl}
}`;

const shopFields = 'name moneyFormat shipsToCountries id primaryDomain {host sslEnabled url}';

/** Parameters may lie one level deeper. */
type InPage<Params> = Params & {pageData?: Params};

/**
 * A missing, empty or zero limit gives 100, and so does one for which wholeNumber yields a falsy
 * value, so the store is not asked for zero entries.
 */
const entries = (limit: unknown) => (limit && wholeNumber(limit, MOST_ENTRIES)) || MOST_ENTRIES;

export const contentMethods = {
  shopDetails(this: ShopifySource) {
    // The document is put together on every call because its opening comes from the source, and
    // the source's context variables must travel with it.
    return this.gqlQuery({
      query: `${this.queryInContext('shopDetails')} {\n  shop {${shopFields}}\n}`,
      variables: this.contextVariables,
    });
  },
  posts(this: ShopifySource, given: InPage<{productsLimit?: number | string}> = {}) {
    // Where pageData exists it replaces the outer members altogether: {pageData: {},
    // productsLimit: 5} asks for 100 blogs, not 5.
    const {productsLimit} = given.pageData ?? given;
    return this.gqlQuery({query: blogsQuery, variables: {first: entries(productsLimit)}});
  },
  post(this: ShopifySource, given: InPage<{id?: string; productsLimit?: number | string}>) {
    const {id, productsLimit} = given.pageData ?? given;
    return this.gqlQuery({query: articlesQuery, variables: {id, first: entries(productsLimit)}});
  },
  postByHandle(this: ShopifySource, given: InPage<{handleBlog?: string; handleArticle?: string}>) {
    const {handleBlog, handleArticle} = given.pageData ?? given;
    return this.gqlQuery({query: articleQuery, variables: {blog: handleBlog, article: handleArticle}});
  },
  page(this: ShopifySource, {id, handle}: {id?: string; handle?: string}) {
    // An id wins and the handle is then left out, so the two cannot name different pages in one
    // request.
    return this.gqlQuery({query: pageQuery, variables: id ? {id} : {handle}});
  },
};
