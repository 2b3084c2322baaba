export {QueryClientProvider, replaceEqualDeep, useInfiniteQuery, useMutation, useQuery} from '@tanstack/react-query';
export {queryClient, runMutation} from './client';
