/*
 * Shows the health report in a web view to a signed-in customer and sends a guest to the sign-in.
 * The address and title come from `reportAddress`, the customer's e-mail is added to the query,
 * and messages from the page go through the bridge to `onAction` and the title.
 */
import {useEffect, useMemo} from 'react';
import {useUser} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {usePageTitle} from '#/corvana-screens/navigation/core-routes';
import {osName} from '#/platform/device';
import {withQuery} from '#/platform/http/address';
import {StyleSheet} from '#/platform/views';
import {WebView} from '#/platform/web-view';
import {color} from '../../design/tokens';
import {useCustomersOnly} from '../../shell/customers-only';
import {reportAddress} from './report-address';
import {hearReport, REPORT_BRIDGE} from './report-bridge';

/** The shop's health report, for the customer who is signed in. */
export function PetHealthReportScreen({blockData, currentAction, onAction}: BlockViewProps) {
  const params = currentAction?.params;
  const {url, title} = useMemo(() => reportAddress(blockData, params), [blockData, params]);
  const {user, isLoggedin} = useUser();
  const [pageTitle, setTitle] = usePageTitle();

  // Runs again only when the given title changes, so a title the page sets later through the
  // bridge is not overwritten at the next draw.
  useEffect(() => {
    if (title) setTitle(title);
  }, [title, setTitle]);

  // Carries the address already chosen, so the sign-in leads back to the same report even if it
  // came from block data.
  const back = {url, title: title ?? pageTitle, resetNavigation: true};
  useCustomersOnly({action: 'OPEN_INAPP_PAGE', pageId: 'PetHealthReport', params: back}, onAction);

  const source = useMemo(() => ({uri: withQuery(url, {mail: user?.email ?? '', isApp: true})}), [url, user?.email]);
  if (!isLoggedin) return null;
  return (
    <WebView
      source={source}
      script={REPORT_BRIDGE}
      cache={false}
      // Android's private mode would end the sign-ins of all other web pages.
      privateMode={osName() === 'ios'}
      onMessage={(message) => hearReport(message, {address: url, onAction, setTitle})}
      onError={({description}) => console.error('WebView Error:', description)}
      style={styles.page}
    />
  );
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: color.white}});
