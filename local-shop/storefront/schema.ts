import introspection from '@shopify/hydrogen-react/storefront.schema.json';
import {
  buildClientSchema,
  type DocumentNode,
  defaultFieldResolver,
  execute,
  GraphQLError,
  type GraphQLFieldResolver,
  GraphQLNonNull,
  getDirectiveValues,
  getNullableType,
  getOperationAST,
  type IntrospectionQuery,
  parse,
  validate,
} from 'graphql';
import type {ShopContext} from '../types';

/** Shopify's published schema. The answers bring their own fields, so every shop of a process can share it. */
const schema = buildClientSchema(introspection as unknown as IntrospectionQuery);

/** Once a version is no longer served, Shopify answers by a later one. Those from 2026-01 on want this list. */
const {args} = schema.getMutationType()!.getFields().cartDiscountCodesUpdate!;
const codes = args.find(({name}) => name === 'discountCodes')!;
codes.type = new GraphQLNonNull(getNullableType(codes.type));

/** What every answer may need to know of the request. */
export interface StorefrontRequest {
  shop: ShopContext;
  /** Scheme and host that the request came to; all addresses in its answer start with it. */
  origin: string;
  /** From the operation's `@inContext`. */
  country?: string;
  language?: string;
}

/** Names the fields of a schema type, so that a misspelt one is noticed. Functions are called with the arguments. */
export type Answer<Type> = {[Field in keyof Type]?: unknown};

/** What a root field is answered by. */
export type RootFields<Type> = {
  // biome-ignore lint/suspicious/noExplicitAny: each function names the arguments that the schema gives to its field.
  [Field in keyof Type]?: (args: any, request: StorefrontRequest) => unknown;
};

const longestList = 250;

function refuseLongLists(value: unknown) {
  if (!value || typeof value !== 'object') return;
  if (Array.isArray(value) && value.length > longestList) {
    throw new GraphQLError(`The input array size of ${value.length} is greater than the maximum allowed of ${longestList}.`, {
      extensions: {code: 'MAX_INPUT_SIZE_EXCEEDED'},
    });
  }
  Object.values(value).forEach(refuseLongLists);
}

/** An explicit null means the same as no argument. */
const resolveField: GraphQLFieldResolver<unknown, StorefrontRequest> = (source, args, request, info) => {
  let given = args;
  for (const name in args) {
    if (args[name] === null) {
      const argument = info.parentType.getFields()[info.fieldName]?.args.find((candidate) => candidate.name === name);
      given = {...given, [name]: argument?.defaultValue};
    } else {
      refuseLongLists(args[name]);
    }
  }
  return defaultFieldResolver(source, given, request, info);
};

const known = new Map<string, DocumentNode | GraphQLError[]>();

/** The document, or what the schema objects to. Documents are large and few: each is read and checked once. */
export function readDocument(text: string) {
  let document = known.get(text);
  if (!document) {
    try {
      document = parse(text);
      const errors = validate(schema, document);
      if (errors.length > 0) document = [...errors];
    } catch (error) {
      if (!(error instanceof GraphQLError)) throw error;
      document = [error];
    }
    if (known.size >= 500) known.clear();
    known.set(text, document);
  }
  return document;
}

export interface Operation {
  query: string;
  variables?: Record<string, unknown> | null;
  operationName?: string | null;
}

export async function answerOperation(
  {query, variables, operationName}: Operation,
  rootValue: object,
  request: StorefrontRequest,
) {
  const document = readDocument(query);
  if (Array.isArray(document)) return {errors: document};

  const operation = getOperationAST(document, operationName);
  const inContext = operation && getDirectiveValues(schema.getDirective('inContext')!, operation, variables ?? {});
  return execute({
    schema,
    document,
    rootValue,
    operationName,
    variableValues: variables,
    contextValue: {...request, country: inContext?.country as string, language: inContext?.language as string},
    fieldResolver: resolveField,
  });
}
