/** The public names include some that stand on the animation libraries. */
export * as default from '../index';
