// The booking page's side of the app's bridge.
(() => {
  const form = document.querySelector('form');
  const query = new URLSearchParams(location.search);
  // Does nothing in a plain browser tab, where no app is listening.
  const post = (message) => window.ReactNativeWebView?.postMessage(JSON.stringify(message));
  const show = (text) => {
    const notice = document.getElementById('notice');
    notice.textContent = text;
    notice.hidden = false;
    notice.scrollIntoView({block: 'center'});
  };

  // The server writes each message as JSON into the button. It is parsed here because post() makes
  // it text again.
  for (const button of document.querySelectorAll('[data-message]')) {
    button.onclick = () => post(JSON.parse(button.dataset.message));
  }
  // Tells the app that leaving now would lose input.
  form.onchange = () => post({type: 'NAVIGATION_STATE', canGoBack: false, hasUnsavedChanges: true});

  async function book() {
    const chosen = new FormData(form);
    const isAtHome = chosen.get('kind') === 'At Home';
    const body = JSON.stringify({userId: query.get('userId'), isAtHome});
    // A refusal has no response, just a message for the shopper, and ends the booking before any
    // payment starts.
    const {response, message} = await (await fetch('/svc/backend/healthcare/bookings', {method: 'POST', body})).json();
    if (!response) return show(message);
    // Order id and amount come from the server's answer, not from the page. The app gets the
    // payment's data together with what it needs after success, including the page to open next.
    post({
      type: 'INITIATE_PAYMENT',
      paymentData: {
        key: form.dataset.key,
        order_id: response.id,
        amount: response.amount,
        currency: 'INR',
        name: 'Velmora Vets',
        // The app sends the phone as it stands, so its "+" reads as a blank.
        prefill: {contact: query.get('phone')?.replace(/^ /, '+')},
      },
      successObject: {
        isAtHome,
        consultationId: response.consultationId,
        consultationType: chosen.get('kind'),
        selectedIssues: chosen.getAll('issue'),
        navigation: {params: {url: `${location.origin}/pages/booking-confirmed`, title: 'Your booking'}},
      },
    });
  }

  form.onsubmit = (event) => {
    event.preventDefault();
    // Catches a failed connection as well as an answer that is not JSON.
    book().catch(() => show('The booking could not be started. Please try again.'));
  };

  window.addEventListener('message', ({data}) => {
    if (typeof data !== 'string') return;
    const {type, error} = JSON.parse(data);
    if (type === 'PAYMENT_ERROR') show(`Not paid: ${error?.description}`);
    // The app sends this once the shopper agrees to start over.
    if (type !== 'CONFIRM_EXIT') return;
    form.reset();
    // reset() fires no change event, so the app has to be told separately that nothing is unsaved
    // any more.
    post({type: 'NAVIGATION_STATE', canGoBack: false});
    show('Your details were erased.');
  });
})();
