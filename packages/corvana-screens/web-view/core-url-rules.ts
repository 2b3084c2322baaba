import type {WebViewUrlFilter} from '#/corvana-core/types';

const openOutside = {action: 'OPEN_URL'};

/** Calls, messages, social media and maps belong to the apps that the shopper has for them. */
export const coreUrlRules: WebViewUrlFilter[] = [
  {id: 'core-custom-schema', regex: /^(tel|mailto|sms):/i, action: openOutside},
  {
    id: 'social-media-filters',
    regex: [
      /https:\/\/(api\.whatsapp|twitter|(m\.|www\.)?facebook|(www\.)?instagram)\.com(?![\w.-])/i,
      /fb-messenger:\/\/share/i,
      /https:\/\/(www\.)?google\.co\.in\/maps/i,
      // A map within a page stays there.
      /^https?:\/\/(www\.)?(google\.com\/maps|maps\.google\.com)(?![\w.-])(?!.*(\/embed|output=embed))/i,
      /https:\/\/(maps\.app\.goo\.gl|goo\.gl\/maps)\/[a-z\d]+/i,
    ],
    action: openOutside,
  },
  {
    id: 'custom-social-media-schema',
    regex: /^(whatsapp|fb-messenger|fb|instagram|twitter|linkedin|youtube|vnd\.youtube):/i,
    action: openOutside,
  },
];
