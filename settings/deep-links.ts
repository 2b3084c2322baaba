import {SHOP_ADDRESS} from './addresses';

interface RedirectUrlRow {
  corvana_action: {corvanaAction: {action: string; [member: string]: unknown}};
  disable_in_webview?: boolean;
  /** Otherwise `url` is a pattern that is searched for anywhere in the address. */
  exact_match: boolean;
  url: string;
}

/** What the plugin "deep-linking" held when the app was built. The running app goes by the rows of the shop's configuration. */
export const redirectUrls: RedirectUrlRow[] = [
  {
    corvana_action: {
      corvanaAction: {action: 'OPEN_INAPP_PAGE', openInModal: false, pageId: 'consultavet', title: 'Consult a vet'},
    },
    disable_in_webview: false,
    exact_match: false,
    url: 'pages/consult-a-vet',
  },
  {
    corvana_action: {corvanaAction: {action: 'LIST_ORDER'}},
    disable_in_webview: false,
    exact_match: true,
    url: `${SHOP_ADDRESS}/account/orders`,
  },
  {
    corvana_action: {
      corvanaAction: {action: 'OPEN_IN_WEBVIEW', openInModal: false, title: 'Blog', url: `${SHOP_ADDRESS}/blogs/pet-care`},
    },
    disable_in_webview: true,
    exact_match: true,
    url: `${SHOP_ADDRESS}/blogs/pet-care`,
  },
  {
    corvana_action: {corvanaAction: {action: 'OPEN_URL', openInModal: false, url: `${SHOP_ADDRESS}/pages/stores`}},
    disable_in_webview: true,
    exact_match: true,
    url: `${SHOP_ADDRESS}/pages/stores`,
  },
  {
    corvana_action: {corvanaAction: {action: 'NO_ACTION', openInModal: false, url: `${SHOP_ADDRESS}/pages/app`}},
    exact_match: true,
    url: `${SHOP_ADDRESS}/pages/app`,
  },
];
