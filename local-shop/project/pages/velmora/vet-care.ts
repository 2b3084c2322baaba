/*
 * Builds the vet care page: three service blocks for clinic, home and online visits, followed by
 * two drawers. The service name is the thread through the first part, since booking() puts it into
 * the web address and book() wraps that address in an action. The looks for home and online are
 * shared between the service blocks and the drawer offers, so a change to one shows in both
 * places.
 */
import {block, page} from '../../samples/sample';
import {banner, file, gap, title} from './parts';

/**
 * '{shop}' stays in the text until the page is served, when the request's own origin replaces it.
 * The service goes into the query unencoded, so it should hold only characters that are fit for an
 * address, as in '?service=clinic'.
 */
const booking = (service: string) => `{shop}/pages/consult-a-vet?service=${service}`;
const book = (service: string) => ({
  action: 'OPEN_INAPP_PAGE',
  pageId: 'WebViewPage',
  params: {title: 'Consult a vet', pageData: booking(service)},
});

/**
 * The picture is given without its ending, and radius and badge sizes are strings, not numbers.
 */
const look = (picture: string, borderColor: string) => ({
  imageBackground: file(`${picture}.svg`),
  borderColor,
  borderRadius: '16',
  badgeGradients: '#E6FEE6, #D8F44F',
  badgeIcon: file('icon-clock.svg'),
  badgeWidth: '12',
  badgeHeight: '12',
});

const atHome = {blockIdentifier: 'atHome', ...look('care-at-home', '#F0DCCB')};
const online = {blockIdentifier: 'online', ...look('care-online', '#CFE3E8')};

/**
 * One name gives title, picture and service: 'Check-up' becomes care-check-up.svg and
 * 'service=check-up'.
 */
const tile = (name: string) =>
  block('theme-velmora/sub-service-block', {
    title: name,
    backgroundImage: file(`care-${name.toLowerCase()}.svg`),
    imageWidth: '92',
    imageHeight: '69',
    corvanaAction: book(name.toLowerCase()),
  });

/**
 * Unlike the bookable services, which show a button, this one lists its tiles, each with a booking
 * of its own.
 */
const clinic = block(
  'theme-velmora/service-block',
  {
    backendServiceType: 'Clinic',
    blockIdentifier: 'clinic',
    title: 'At a clinic',
    subtitle: '<p>Vets, lab and pharmacy <b>under one roof</b>, close to your home</p>',
    widgetConfig: 'blockList',
    corvanaAction: book('clinic'),
    ...look('care-clinic', '#D8D8F8'),
  },
  [gap(4), ...['Check-up', 'Vaccination', 'Dental', 'Grooming'].map(tile)],
);

/**
 * The button's address and the block's action are built from the same service, so both lead to the
 * same booking. The attributes come last and may replace any default; title and subtitle must be
 * among them, as nothing here supplies them.
 */
const bookable = (backendServiceType: string, service: string, attributes: Record<string, string>) =>
  block(
    'theme-velmora/service-block',
    {
      backendServiceType,
      widgetConfig: 'cta',
      ctaLabel: 'Book now',
      ctaWidth: '116',
      ctaHeight: '36',
      ctaChevronUrl: file('icon-chevron.svg'),
      ctaRedirectionUrl: booking(service),
      corvanaAction: book(service),
      ...attributes,
    },
    [gap(12)],
  );

/** The link rules take the address of the vets' web page for this page, so these lead to the contact page. */
const offer = (attributes: Record<string, string>) =>
  block('theme-velmora/service-drawer-sub-block', {redirectionUrl: '{shop}/pages/contact-us', ...attributes});

/**
 * The banners in the drawers get an empty object where other pages pass an action. Within each
 * offer the shared look is spread first and the title and subtitle follow.
 */
export const consultAVetPage = page('consultavet', 'Vet care', [
  block('theme-velmora/healthcare-conditional-block', {}, [
    title('Care for your pet'),
    clinic,
    bookable('At Home', 'home', {
      ...atHome,
      title: 'At home',
      subtitle: '<p>A vet comes to you: <b>no travel, no waiting</b></p>',
    }),
    bookable('Online', 'online', {
      ...online,
      title: 'Online',
      subtitle: '<p>A video call with a vet, <b>until 9:30 at night</b></p>',
    }),
    gap(),
    block('theme-velmora/service-drawer-block', {title: 'Consult a vet', modalOption: 'consultation'}, [
      banner('strip-vet', {}, 360),
      offer({...online, title: 'Ask for a call', subtitle: '<p>Tell us what worries you, and <b>a vet rings back</b></p>'}),
      offer({...atHome, title: 'Ask for a visit', subtitle: '<p>For pets who would <b>rather stay at home</b></p>'}),
    ]),
    gap(12),
    block('theme-velmora/service-drawer-block', {title: 'Find a clinic', modalOption: 'clinic'}, [
      banner('strip-clinic', {}, 360),
    ]),
    gap(24),
  ]),
]);
