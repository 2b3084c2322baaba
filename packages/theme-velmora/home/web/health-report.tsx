import {useEffect, useEffectEvent, useMemo} from 'react';
import {useUser} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {usePageTitle} from '#/corvana-screens/navigation/core-routes';
import {withQuery} from '#/platform/http/address';
import {useIsFocused} from '#/platform/navigation';
import {StyleSheet} from '#/platform/views';
import {WebView} from '#/platform/web-view';
import {color} from '../../design/tokens';
import {reportAddress} from './report-address';
import {hearReport, REPORT_BRIDGE} from './report-bridge';

/** The shop's health report, for the customer who is signed in. */
export function PetHealthReportScreen({blockData, currentAction, onAction}: BlockViewProps) {
  const params = currentAction?.params;
  const {url, title} = useMemo(() => reportAddress(blockData, params), [blockData, params]);
  const {user, isLoggedin} = useUser();
  const [pageTitle, setTitle] = usePageTitle();
  const isFocused = useIsFocused();

  useEffect(() => {
    if (title) setTitle(title);
  }, [title, setTitle]);

  const askToSignIn = useEffectEvent(() => {
    const back = {url, title: title ?? pageTitle, resetNavigation: true};
    const redirectAction = {action: 'OPEN_INAPP_PAGE', pageId: 'PetHealthReport', params: back};
    onAction({action: 'OPEN_LOGIN_PAGE', params: {replacePage: true, redirectAction}});
  });
  // The sign-in replaces the screen in front, which has to be this one.
  useEffect(() => {
    if (!isLoggedin && isFocused) askToSignIn();
  }, [isLoggedin, isFocused]);

  const source = useMemo(() => ({uri: withQuery(url, {mail: user?.email ?? '', isApp: true})}), [url, user?.email]);
  if (!isLoggedin) return null;
  return (
    <WebView
      source={source}
      script={REPORT_BRIDGE}
      cache={false}
      privateMode
      onMessage={(message) => hearReport(message, {address: url, onAction, setTitle})}
      onError={({description}) => console.error('WebView Error:', description)}
      style={styles.page}
    />
  );
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: color.white}});
