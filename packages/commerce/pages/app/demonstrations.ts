/** Pages that show what can be laid out. Their buttons only lead on to the next one. */
import type {BlockAttributes, InAppPageDefinition} from '#/corvana-core/types';
import {spacing} from '#/corvana-ui/theme/tokens';
import {CENTRED} from '../account/sign-in';
import {anchored, around, block, FILL, FULL_SCREEN, openPage, type Pages, text} from '../parts';
import {pictures} from '../pictures';

/**
 * Shared by the buttons of both code steps and by the basic details page, so that the three steps
 * match.
 */
const PINK = '#ee3d63';

/**
 * Lays out one step of the login by code: picture, heading with hint, one input, one button. The
 * caller's button attributes are spread last and win over the defaults. A wholeContainerStyle
 * given there would replace the whole object, so the rounded corners and the colour would have to
 * be repeated in it.
 */
const codeStep = (hint: string, field: BlockAttributes, button: BlockAttributes): InAppPageDefinition => ({
  title: 'Register Page',
  attributes: {headerShown: false, renderType: 'normal', rootContainerStyle: FILL, contentContainerStyle: CENTRED},
  blocks: [
    block('corvana/appImage', {uri: pictures.phone(), resizeMode: 'contain', style: {width: 250, height: 100}}),
    around('corvana/layout', {renderType: 'normal', style: {marginBottom: spacing.lg}}, [
      text('Login with OTP', {category: 'h1Heading', size: 'xl'}),
      text(hint, {category: 'bodySubText'}),
    ]),
    block('corvana/floating-label-input', field),
    block('corvana/button', {baseSize: true, wholeContainerStyle: {borderRadius: 40, backgroundColor: PINK}, ...button}),
  ],
});

/**
 * The tab names its page by id instead of holding the page's blocks, so a page that gets another
 * id has to be renamed here too.
 */
const tab = (label: string, pageId: string) => block('corvana/in-app-page', {label, pageId});

/**
 * The ids given to openPage are plain strings that must match keys such as the ones below. The
 * login walks through them in order: OtpLogin opens OtpLoginVerify, that opens BasicDetails, and
 * that opens home. What is typed on the way is not part of these actions, so no step depends on
 * the input of the one before.
 */
export const demonstrationPages = (): Pages => ({
  OtpLogin: codeStep(
    'Enter your mobile number to get the OTP.',
    {label: 'Enter Phone Number'},
    {content: 'Get OTP', corvanaAction: openPage('OtpLoginVerify')},
  ),
  OtpLoginVerify: codeStep(
    'Enter OTP send to +91 00000 00000',
    {label: 'Enter OTP', type: 'password'},
    {content: 'Verify', status: 'dark', corvanaAction: openPage('BasicDetails')},
  ),
  BasicDetails: {
    title: 'Register Page',
    attributes: {headerShown: false, ...FULL_SCREEN},
    blocks: [block('corvana/basic-details', {roundedButton: true, buttonColor: PINK, corvanaAction: openPage('home')})],
  },
  collectionTab: {
    attributes: {renderType: 'normal', ...FULL_SCREEN},
    blocks: [around('corvana/tab-block', {}, [tab('Home', 'home'), tab('Dogs', 'sample-dogs'), tab('Cats', 'sample-cats')])],
  },
  Playground: {
    title: 'Checkout',
    attributes: {renderType: 'normal', ...FULL_SCREEN},
    blocks: [
      anchored('my-account-menu', 'corvana/actionbar', {title: 'Playground', corvanaAction: openPage('Playground')}),
      block('corvana/sal-play'),
    ],
  },
  FormsPlayground: {
    title: '',
    attributes: {showLoadingTillData: true, ...FULL_SCREEN},
    blocks: [
      around('corvana/layout', {style: {padding: 12}}, [block('corvana/dynamic-form', {content: 'custom fields'})]),
      block('corvana/product-counter', {counter: true, contextValues: true}),
    ],
    fixedFooter: block('corvana/button', {
      content: 'Add to Cart',
      mapValues: {in_stock: 'in_stock'},
      contextValues: {in_stock: 'product.in_stock'},
    }),
  },
  SkeletonPlaceholder: {
    title: 'Checkout',
    attributes: {renderType: 'normal', ...FULL_SCREEN},
    blocks: [block('corvana/skeleton-placeholder')],
  },
});
