import type {Action, ActionContext} from '#/corvana-core/types';
import {rtlCheck} from '#/corvana-screens/app/language';
import {loadLanguage} from '#/corvana-screens/texts/translations';
import {queryClient} from '#/platform/query';
import {allWritten} from '#/platform/storage';

/** Another direction of writing starts the app anew, which then has to find the choice on the device. */
export async function chooseLanguage({params}: Action, {coreDispatch}: ActionContext): Promise<void> {
  const language = params?.language as string | undefined;
  if (!language || !coreDispatch) return;
  coreDispatch({type: 'SWITCH_LANGUAGE', language});
  try {
    await loadLanguage(language);
  } catch (error) {
    console.error('something went wrong loading', error);
  }
  // Long lists serve for a while, and would stay in the language before.
  void queryClient.invalidateQueries({queryKey: ['datasource'], refetchType: 'none'});
  await allWritten();
  await rtlCheck(language);
}
