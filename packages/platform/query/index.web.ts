export {QueryClientProvider, replaceEqualDeep, useInfiniteQuery, useMutation, useQuery} from '@tanstack/react-query';
export {askOnce, queryClient, runMutation} from './client';
