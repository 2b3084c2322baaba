/** Of the vendors, the browser has only the payment gateway. */
export {connect as connectVendors} from './razorpay';
