import {type ComponentProps, useEffect} from 'react';
import {analytics} from '#/corvana-core/analytics/analytics';
import {redactAction} from '#/corvana-core/analytics/redact-action';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import {EmptyBlock} from '#/corvana-ui/pages/empty-block';

/** Says that there is no such thing, and lets the shop's owner know which link has led here. */
export function PageNotFound(props: ComponentProps<typeof EmptyBlock>) {
  const page = usePageStateApi();
  useEffect(() => {
    const action = page.getState().currentAction;
    analytics.trackSystemEvents('product_not_found', {pageId: action?.pageId, action: redactAction(action)});
  }, [page]);
  return <EmptyBlock {...props} />;
}
