import {View} from '#/platform/views';
import {ErrorView} from '../core-blocks/errors/error-layout';
import {useUiTheme} from '../styles/theme';

/** Stands where a page could not be loaded or drawn. */
export function PageFailure({onReload}: {onReload(): void}) {
  const {colors} = useUiTheme();
  return (
    <View testID="page-failure" style={{flex: 1, backgroundColor: colors.pageBackground}}>
      <ErrorView errorText="This page could not be loaded" retryText="Reload" onErrorRetry={onReload} />
    </View>
  );
}
