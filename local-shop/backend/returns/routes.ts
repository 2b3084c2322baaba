/*
 * Lets the app list the reasons for a return, file one, and ask how it is getting on. Both ways of
 * filing bring their input into one shape and pass it to fileReturn, which does the checking;
 * answer then turns the outcome into a response. The two differ in what they tell: the JSON one
 * gives the refund, the form one the id.
 */
import {type Context, Hono} from 'hono';
import type {ReturnRequest, ShopContext} from '../../types';
import {findOrder} from '../orders/warehouse';
import {fileReturn, type ReturnWish} from './file-return';
import {ticketOf} from './progress';
import {returnReasons} from './reasons';

interface SentItem {
  variantId: number;
  quantity: number;
  returnReason: string;
  comment?: string;
  imageUrls?: string[];
}

interface SentReturn {
  orderId?: string;
  trackingId?: string;
  return_request_id?: number | null;
  items?: SentItem[];
}

/** Returns that shoppers ask for themselves: of several items as JSON, or of one as a form. */
export function returnRoutes(shop: ShopContext) {
  const routes = new Hono();

  function answer(context: Context, wish: ReturnWish, tell: (request: ReturnRequest) => object) {
    const outcome = fileReturn(shop, wish);
    return 'request' in outcome ? context.json(tell(outcome.request)) : context.json({message: outcome.message}, outcome.status);
  }

  routes.get('/reasons', (context) => {
    // Searched among the entries, so a word like constructor does not find something that every
    // object inherits.
    const data = Object.entries(returnReasons).find(([category]) => category === context.req.query('category'))?.[1];
    return data ? context.json({data}) : context.json({message: 'category must be "food" or "non-food"'}, 400);
  });

  routes.post('/initiate/v2', async (context) => {
    const {orderId, trackingId, return_request_id, items: sent = []} = await context.req.json<SentReturn>();
    // The fields are always set in this order, whatever order they came in. fileReturn knows a
    // repeat by its JSON text, which would differ otherwise.
    const items = sent.map(({variantId, quantity, returnReason, comment = '', imageUrls = []}) => ({
      variantId,
      quantity,
      reason: returnReason,
      comment,
      imageUrls,
    }));
    return answer(context, {orderId, awb: trackingId, replaces: return_request_id, items}, ({refundAmount}) => ({refundAmount}));
  });

  routes.post('/initiate', async (context) => {
    const form = await context.req.parseBody();
    const field = (name: string) => String(form[name] ?? '');
    // Form fields are text. A missing quantity becomes 0, which fileReturn does not accept, and
    // stray commas between photo links are dropped.
    const item = {
      variantId: Number(field('variantId')),
      quantity: Number(field('quantity')),
      reason: field('returnReason'),
      issue: field('subReason'),
      comment: field('comment'),
      imageUrls: field('imageUrls').split(',').filter(Boolean),
    };
    // Names no earlier return, so a rejected one can be tried again only through the JSON route.
    return answer(context, {orderId: field('orderId'), awb: field('awb'), items: [item]}, ({id}) => ({data: {returnId: id}}));
  });

  routes.get('/status', (context) => {
    const {orderId, variantId = ''} = context.req.query();
    const order = findOrder(shop.world, orderId);
    if (!order) return context.json({message: 'No such order'}, 404);
    const variantIds = variantId.split(',').filter(Boolean);
    // One entry for each id, in the order asked; it is empty where nothing was returned.
    return context.json({data: variantIds.map((id) => ticketOf(order, Number(id)))});
  });
  return routes;
}
