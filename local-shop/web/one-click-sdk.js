// The provider's script object. Events wait for their listener: a phone's app subscribes only after a while.
(() => {
  // Holds one function per event name, so a second call of on() for a name replaces the first
  // listener.
  const listeners = {};
  // Keeps the latest unheard data per name, in a list so that data which is undefined still counts
  // as an event.
  const waiting = {};
  const emit = (name, data) => {
    if (listeners[name]) listeners[name](data);
    else waiting[name] = [data];
  };
  window.gokwikSdk = {
    on(name, listener) {
      listeners[name] = listener;
      // splice empties the list while handing it over, so a listener that subscribes later does
      // not get the same event again.
      for (const data of waiting[name]?.splice(0) ?? []) listener(data);
    },
  };

  // No script can be put into a frame, so there the page speaks to the app itself.
  if (window.parent !== window) {
    // Needs the bridge that frame.js sets up in the page's head; this script runs later, from the
    // body.
    const {corvanaAction} = window.corvana;
    window.gokwikSdk.on('modal_closed', () => corvanaAction('GO_BACK'));
    window.gokwikSdk.on('orderSuccess', (orderData) => corvanaAction('SET_ORDER_COMPLETE', {orderData}));
    window.gokwikSdk.on('openInBrowserTab', ({url}) => corvanaAction('OPEN_IN_WEBVIEW', {url}));
    window.addEventListener('gk-checkout-disable', () => corvanaAction('OPEN_SHOPIFY_NATIVE_CHECKOUT', {replacePage: true}));
  }

  const find = (id) => document.getElementById(id);
  window.addEventListener('message', ({data}) => String(data).includes('"hardwareBackPress"') && emit('modal_closed'));
  find('close').onclick = () => emit('modal_closed');
  // The page of a missing cart has a close button but no order form, so the wiring ends here for
  // it.
  if (!find('pay')) return;

  find('terms').onclick = () => emit('openInBrowserTab', {url: `${window.location.origin}/policies/terms-of-service`});
  find('store').onclick = () => window.dispatchEvent(new Event('gk-checkout-disable'));
  find('pay').onclick = async () => {
    // Stops a second tap from ordering twice. The button is enabled again just in the failure
    // branch.
    find('pay').disabled = true;
    try {
      const answer = await fetch(window.location.href, {method: 'POST'});
      // fetch does not reject on a 404, so the status has to be turned into an error for the catch
      // below.
      if (!answer.ok) throw new Error(`Refused with ${answer.status}`);
      const orderData = await answer.json();
      find('number').textContent = orderData.number;
      find('open').hidden = true;
      find('done').hidden = false;
      emit('orderSuccess', orderData);
    } catch (error) {
      console.warn('No order was placed:', error);
      find('problem').hidden = false;
      find('pay').disabled = false;
    }
  };
})();
