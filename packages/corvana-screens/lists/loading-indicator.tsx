import {Spinner, View} from '#/platform/views';

/** Stands below the items while a further page loads. */
export function LoadingIndicator({isLoading, bottom = 0}: {isLoading: boolean; bottom?: number}) {
  return isLoading ? (
    <View style={{paddingBottom: bottom}}>
      <Spinner size="small" color="#3380FF" />
    </View>
  ) : null;
}
