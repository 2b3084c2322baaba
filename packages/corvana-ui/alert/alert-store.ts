import {createStore} from '#/platform/state';

export interface AlertButton {
  title?: string;
  onPress?(): void;
}

export interface AlertContent {
  title?: string;
  message?: string;
  leftButton?: AlertButton;
  rightButton?: AlertButton;
}

interface AlertState {
  alertShown: boolean;
  alterDataState: AlertContent;
  show(content: AlertContent): void;
  hide(): void;
}

/** The one alert dialog of the app. */
export const useAlertStore = createStore<AlertState>({
  alertShown: false,
  alterDataState: {},
  show: ({title, message, leftButton, rightButton}) =>
    useAlertStore.setState({alertShown: true, alterDataState: {title, message, leftButton, rightButton}}),
  hide: () => useAlertStore.setState({alertShown: false, alterDataState: {}}),
});

const {show, hide} = useAlertStore.getState();

/** Opens and closes the dialog from code that is no component. */
export const ModalAlert = {show, hide};
