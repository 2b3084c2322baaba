export {QueryClientProvider, replaceEqualDeep, useIsMutating, useMutation} from '@tanstack/react-query';
export {A_SESSION, answerAtHand, askOnce, queryClient, runMutation} from './client';
export {useInfiniteQuery, useQuery} from './in-front';
