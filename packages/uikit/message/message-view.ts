import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {Action, ActionContext} from '#/corvana-core/types';
import {t} from '#/corvana-screens/texts/translations';
import {isRtl} from '#/platform/device';
import {showAlert, showSnackbar} from '#/platform/overlays';

export interface ShowMessageParams {
  title: string;
  /** Label of the button that runs `buttonAction`. */
  buttonTitle?: string;
  buttonAction?: Action;
  /** For extensions that show messages in their own way. */
  message?: string;
}

/** Longer texts would not fit into a snackbar. The text as it was sent counts, not its translation. */
const isShort = (text: string) => text.length < 80;

const translated = (text: string | undefined) => (typeof text === 'string' ? t(text) : text);

function success({title, buttonTitle, buttonAction, message}: ShowMessageParams, context: Partial<ActionContext> = {}): void {
  const texts = {title: t(title), buttonTitle: translated(buttonTitle), buttonAction, message: translated(message)};
  if (applyFilters<unknown>('change-corvana-message-view-success', false, texts, context)) return;
  if (!isShort(title)) {
    showAlert(t('Alert'), texts.title);
    return;
  }
  showSnackbar({
    text: texts.title,
    rtl: isRtl(),
    action: buttonAction
      ? {
          label: texts.buttonTitle ?? '',
          color: 'white',
          onPress: () => context.handleAction?.(buttonAction, context),
        }
      : undefined,
  });
}

function error(text: string): void {
  if (isShort(text)) showSnackbar({text: t(text)});
  else showAlert(t('Error'), t(text));
}

function showHttpError(failure: {data?: {message?: string}} | undefined): void {
  const message = failure?.data?.message;
  if (message) error(message);
}

/** Tells the shopper how something went: short texts in a snackbar, long ones in an alert. */
export const MessageView = {success, error, showHttpError};
