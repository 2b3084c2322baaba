import {focusManager} from '@tanstack/react-query';
import {onAppState} from '#/platform/app';

export {QueryClientProvider, replaceEqualDeep, useIsMutating, useMutation} from '@tanstack/react-query';
export {A_SESSION, answerAtHand, askOnce, queryClient, runMutation} from './client';
export {useInfiniteQuery, useQuery} from './in-front';

// Phones have no window that gains focus: coming back to the app is what makes old answers load again.
focusManager.setEventListener((setFocused) => onAppState((state) => setFocused(state === 'active')));
