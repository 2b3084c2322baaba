import {analytics} from '#/corvana-core/analytics/analytics';
import {redactAction} from '#/corvana-core/analytics/redact-action';
import type {Action} from '#/corvana-core/types';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {DrawerItem} from '#/corvana-ui/menu/drawer-item';
import {MenuItem, type MenuProps, type MenuRowProps} from '#/corvana-ui/menu/menu-item';
import {type DrawerMenuNode, leafAction} from '#/corvana-ui/menu/menu-nodes';
import {MissingMenu} from '#/corvana-ui/menu/missing-menu';
import {View} from '#/platform/views';
import {useTextLook} from '../primitives/use-text-look';

/** What an entry leads to, as the shop's reports name it. Only an action's `type` counts. */
export function getAnalyticsContentType(action: Action): {content_type: string; content_id?: unknown} {
  const {type, params} = action;
  switch (type) {
    case 'OPEN_COLLECTION':
      return {content_type: 'collection', content_id: action.collectionId || params?.collectionHandle || params?.value};
    case 'OPEN_PRODUCT':
      return {content_type: 'product', content_id: action.productId || params?.productId};
    case 'OPEN_IN_APP_PAGE':
    case 'OPEN_INAPP_PAGE':
      return {content_type: 'page', content_id: params?.pageId || params?.id};
    case 'OPEN_IN_WEBVIEW':
      return {content_type: 'webview', content_id: action.url || params?.title};
    default:
      return {content_type: 'page'};
  }
}

const titleOf = ({action, title}: DrawerMenuNode) => textOf(action?.params?.title) ?? textOf(action?.title) ?? title;

/** Reports a pressed leaf and answers what it runs. The way home stands in place of the entry's own action, and is not reported. */
function chooseLeaf(node: DrawerMenuNode): Action | undefined {
  const sent = leafAction({...node, title: titleOf(node)});
  if (sent && sent.type === node.action?.type) {
    const action = redactAction(sent);
    analytics.track(
      'select_menu_content',
      {...getAnalyticsContentType(action), title: action.params?.title || action.params?.label},
      {action},
    );
  }
  return sent;
}

function Row({node, clientId, onPress}: MenuRowProps) {
  const text = useTextLook();
  const {ink} = useSurface();
  const title = text('bodyParagraph', 'dark', node.fontColor || ink('#212121'));
  return <DrawerItem {...{node, clientId, onPress, title}} testID={clientId} badgeTextStyle={text('highlighter2').style} />;
}

/** The side menu, one level at a time. Unlike the library's it reports each page that it opens. */
export function DrawerMenu({attributes, onAction, clientId}: MenuProps) {
  const backLook = useTextLook()('pageSubHeading', 'demiDark');
  const {ground} = useSurface();
  if (!attributes.items) return <MissingMenu onAction={onAction} />;
  return (
    <View style={{flexShrink: 1, backgroundColor: ground}}>
      <MenuItem {...{attributes, onAction, clientId, backLook, titleOf, Row}} actionOf={chooseLeaf} />
    </View>
  );
}
