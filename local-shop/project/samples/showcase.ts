import {block, heading, page} from './sample';

const row = (title: string, corvanaAction: object) => block('corvana/actionbar', {title, corvanaAction});

/** Served only under the switch "showcase": without their plugins these blocks are unknown. */
export const showcasePages = [
  page('plugin-samples', 'Plugin samples', [heading('More to try'), row('Bundles', {action: 'OPEN_STYLE_WITH'})]),
];
