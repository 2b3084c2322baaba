export {QueryClientProvider, replaceEqualDeep, useInfiniteQuery, useMutation, useQuery} from '@tanstack/react-query';
export {A_SESSION, answerAtHand, askOnce, queryClient, runMutation} from './client';
