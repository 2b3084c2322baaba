/** The payment gateway. The shop's backend opens its orders and reads what became of them; the app's sheet pays them. */
import {createHmac} from 'node:crypto';
import {Hono} from 'hono';
import {html} from 'hono/html';
import type {ShopContext} from '../types';
import {layout, rupees} from '../web/layout';

export type PaymentOutcome = 'pay' | 'pay-without-id' | 'fail' | 'close' | 'wrong-amount';

interface GatewayOrder {
  id: string;
  /** Paise. */
  amount: number;
  payment?: GatewayPayment;
}

export interface GatewayPayment {
  id: string;
  amount: number;
  method?: string;
  /** The backend has heard of it from the gateway itself. */
  isReported?: boolean;
  /** Why the shop has sent the money back. */
  refund?: string;
}

/** What the sheet hands to the app, and the app to the backend. */
export interface PaymentProof {
  razorpay_payment_id?: string;
  razorpay_order_id?: string;
  razorpay_signature?: string;
}

function createGateway(shop: ShopContext) {
  const orders = new Map<string, GatewayOrder>();
  const listeners = new Map<GatewayOrder, (payment: GatewayPayment) => void>();
  const key = shop.secret('gateway key');
  const signatureOf = ({id, payment}: GatewayOrder) => createHmac('sha256', key).update(`${id}|${payment?.id}`).digest('hex');
  return {
    orders,
    nextOutcomes: [] as PaymentOutcome[],
    /** Seconds until the backend hears of a payment that nobody else tells it of. */
    newsAfter: 10,
    /** The backend opens it, and is told when it is paid. */
    open(amount: number, onPaid: (payment: GatewayPayment) => void): GatewayOrder {
      const order = {id: `order_${shop.secret('gateway order').slice(0, 14)}`, amount: Math.round(amount * 100)};
      orders.set(order.id, order);
      listeners.set(order, onPaid);
      return order;
    },
    pay(order: GatewayOrder, amount: number, method?: string): Required<PaymentProof> {
      const payment: GatewayPayment = {id: `pay_${shop.secret('payment').slice(0, 14)}`, amount, method};
      order.payment = payment;
      shop.later(this.newsAfter, () => {
        payment.isReported = true;
        listeners.get(order)?.(payment);
      });
      return {razorpay_payment_id: payment.id, razorpay_order_id: order.id, razorpay_signature: signatureOf(order)};
    },
    /** A proof that names a payment must be signed; for one that does not, the gateway's own record decides. */
    paymentOf({razorpay_order_id = '', razorpay_payment_id = 'unknown', razorpay_signature}: PaymentProof) {
      const order = orders.get(razorpay_order_id);
      if (!order?.payment || razorpay_payment_id === 'unknown') return order?.payment;
      return razorpay_payment_id === order.payment.id && razorpay_signature === signatureOf(order) ? order.payment : undefined;
    },
  };
}

const gateways = new WeakMap<ShopContext, ReturnType<typeof createGateway>>();

export function gatewayOf(shop: ShopContext) {
  const gateway = gateways.get(shop) ?? createGateway(shop);
  gateways.set(shop, gateway);
  return gateway;
}

const refusal = (description: string) => ({code: 'BAD_REQUEST_ERROR', description});
const UNKNOWN_ORDER = refusal('The id provided does not exist');
/** Also while the money is still on its way. */
const PAID_ALREADY = refusal('Payment already done for this order');
/** Paise that a "wrong-amount" payment lacks. */
const SHORTFALL = 5000;

const checkoutPage = ({id, amount}: GatewayOrder) =>
  layout(
    'Payment',
    html`<h1>Pay ${rupees(amount / 100)}</h1>
      <p>This is a test. No money moves.</p>
      <button value="pay">Pay</button><button value="pay-without-id">Pay, answer lost</button><button value="fail">Fail</button>
      <p id="answer" role="status"></p>
      <script>
        for (const button of document.querySelectorAll('button')) {
          button.onclick = async () => {
            const response = await fetch('orders/${id}/pay', {method: 'POST', body: JSON.stringify({outcome: button.value})});
            window.ReactNativeWebView?.postMessage(await response.text());
            document.getElementById('answer').textContent = response.ok ? 'Paid' : 'Payment failed';
          };
        }
      </script>`,
  );

export function gatewayRoutes(shop: ShopContext) {
  const routes = new Hono();

  /** What a checkout asks when it opens. */
  routes.get('/orders/:id', (context) => {
    const {orders, nextOutcomes} = gatewayOf(shop);
    const order = orders.get(context.req.param('id'));
    if (!order || order.payment) return context.json(order ? PAID_ALREADY : UNKNOWN_ORDER, 400);
    const {id, amount} = order;
    return context.json({id, amount, currency: 'INR', status: 'created', outcome: nextOutcomes.shift()});
  });

  routes.post('/orders/:id/pay', async (context) => {
    const gateway = gatewayOf(shop);
    const order = gateway.orders.get(context.req.param('id'));
    const {outcome = 'pay', method} = await context.req.json<{outcome?: PaymentOutcome; method?: string}>();
    if (!order || order.payment) return context.json(order ? PAID_ALREADY : UNKNOWN_ORDER, 400);
    if (outcome === 'fail' || outcome === 'close') return context.json(refusal('Payment failed'), 400);
    const proof = gateway.pay(order, outcome === 'wrong-amount' ? order.amount - SHORTFALL : order.amount, method);
    return context.json(outcome === 'pay-without-id' ? {} : proof);
  });

  routes.get('/checkout', (context) => {
    const order = gatewayOf(shop).orders.get(context.req.query('order_id') ?? '');
    return order ? context.html(checkoutPage(order)) : context.json(UNKNOWN_ORDER, 400);
  });
  return routes;
}
