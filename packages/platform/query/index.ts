import {focusManager} from '@tanstack/react-query';
import {onAppState} from '#/platform/app';

export {QueryClientProvider, replaceEqualDeep, useInfiniteQuery, useMutation, useQuery} from '@tanstack/react-query';
export {A_SESSION, answerAtHand, askOnce, queryClient, runMutation} from './client';

// Phones have no window that gains focus: coming back to the app is what makes old answers load again.
focusManager.setEventListener((setFocused) => onAppState((state) => setFocused(state === 'active')));
