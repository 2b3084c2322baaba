import type {Context} from 'hono';

/** A request as the shop received it; tests read these. */
export interface ShopRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  /** Parsed where it is JSON or a form, else text. */
  body: unknown;
  /** Of GraphQL requests. */
  operation?: string;
  variables?: Record<string, unknown>;
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** The name of a GraphQL request. */
export const operationOf = ({operationName, query}: {operationName?: string; query: string}) =>
  operationName ?? /\b(?:query|mutation)\s+(\w+)/.exec(query)?.[1];

/** The body stays readable for the service that answers. */
export async function readRequest({req}: Context): Promise<ShopRequest> {
  const headers = req.header();
  const form = headers['content-type']?.startsWith('multipart/form-data');
  const body = form ? await req.parseBody({all: true}) : parsed(await req.text());
  const request: ShopRequest = {method: req.method, path: req.path, query: req.query(), headers, body};
  if (body && typeof body === 'object' && 'query' in body && typeof body.query === 'string') {
    const {variables, ...question} = body as {query: string; variables?: Record<string, unknown>};
    request.operation = operationOf(question);
    request.variables = variables;
  }
  return request;
}

const escaped = (text: string) => text.replace(/[.+?^${}()|[\]\\]/g, '\\$&');

/** "POST /svc/backend/order/fees", with `*` and `:name`, with or without the method; or a GraphQL operation: "CartManage". */
export function matches(route: string, {method, path, operation}: ShopRequest) {
  if (/^\w+$/.test(route)) return route === operation;
  const [, wanted, pattern = ''] = /^(?:([A-Z]+|\*) )?(.*)$/.exec(route) ?? [];
  const expression = escaped(pattern).replace(/:\w+/g, '[^/]+').replaceAll('*', '.*');
  return (!wanted || wanted === '*' || wanted === method) && new RegExp(`^${expression}$`).test(path);
}
