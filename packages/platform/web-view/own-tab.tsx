import {useEffect} from 'react';
import {t} from '#/platform/i18n';
import {openUrl} from '#/platform/links';
import {Notice} from './notice';
import type {WebViewProps} from './types';

/** For pages that forbid frames: they open in a tab of their own, and the button does it again. */
export function OwnTab({url, onLoadEnd, style, testID}: {url: string} & Pick<WebViewProps, 'onLoadEnd' | 'style' | 'testID'>) {
  const open = (byPress: boolean) => void openUrl(url, {byPress}).catch((error: Error) => console.warn(error.message));
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each page, whoever draws it again
  useEffect(() => {
    open(false);
    onLoadEnd?.();
  }, [url]);

  return (
    <Notice
      text={t('This page is shown in a tab of its own.')}
      label={t('Open the page')}
      onPress={() => open(true)}
      style={style}
      testID={testID}
    />
  );
}
