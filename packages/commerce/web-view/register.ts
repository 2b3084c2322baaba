import {registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {AutoHeightWebViewBlock} from './auto-height-block';
import {CorvanaWebView} from './web-view-block';

export function registerWebViewBlock(): void {
  registerBlockTypes([
    {
      name: 'corvana/webview',
      get View() {
        return CorvanaWebView;
      },
    },
    {
      name: 'corvana/auto-height-webview',
      get View() {
        return AutoHeightWebViewBlock;
      },
    },
  ]);
}
