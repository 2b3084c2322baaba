/*
 * Holds the state of the review form and sends it. onSubmitReview validates the values and stores
 * the errors; only accepted values go on to send, inside the busy guard that also supplies
 * isLoading. A success is announced and leads back, while a failure is announced and leaves the
 * typed values in state.
 */
import {useState} from 'react';
import {runDataSource} from '#/corvana-core/data-sources/run';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import {isSignedIn} from '#/corvana-core/state/user';
import type {OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {osName} from '#/platform/device';
import {getPath} from '#/platform/values';
import {type ReviewErrors, validateReview} from './validate-review';

export function useAddReview({blockData, onAction}: {blockData?: unknown; onAction?: OnAction}) {
  const productId = (blockData as {productId?: string} | null | undefined)?.productId;
  const user = useAppStorage((state) => (isSignedIn(state.user) ? state.user : undefined));
  const [name, setName] = useState('');
  // Read on the first render only: a user who signs in later does not change the address already
  // in the field.
  const [email, setEmail] = useState(user?.email ?? '');
  const [rating, setRating] = useState<number | string>('');
  const [title, setTitle] = useState('');
  const [body, setBody] = useState('');
  const [validationErrors, setValidationErrors] = useState<ReviewErrors>({});
  const [isLoading, run] = useBusy();

  async function send(stars: number): Promise<unknown> {
    // Taken before the request, so that the answer can be checked against the page that sent it.
    // If the shopper has moved on in the meantime, going back would close some other page.
    const isInFront = pageInFront();
    try {
      const mutationData = {product_id: productId, platform: osName(), name, email, rating: stars, body, title};
      const [answer] = await runDataSource({dataSource: {source: 'shopify'}}, {methodName: 'addReview', params: {mutationData}});
      if (getPath(answer, 'data.data.judgemeReviews')) {
        tell(onAction, 'Review successfully submitted');
        if (isInFront()) onAction?.({action: 'GO_BACK'});
      }
      return answer;
    } catch (error) {
      // The error ends here: the caller gets a result marked with error instead of a rejected
      // promise.
      console.error('A review could not be sent:', error);
      tell(onAction, 'Something Went wrong');
      return {data: {error: true}};
    }
  }

  async function onSubmitReview(): Promise<unknown> {
    const {data, errors} = validateReview({name, email, rating, title, body});
    // Replaces the whole set, so messages from an earlier attempt vanish once their fields are in
    // order.
    setValidationErrors(errors ?? {});
    // Sends the rating from the verdict, which is a number, and not the state value, which may be
    // text.
    return data ? run(() => send(data.rating)) : undefined;
  }

  const values = {name, email, rating, body, title, setName, setEmail, setRating, setBody, setTitle};
  return {...values, productId, onSubmitReview, isLoading, user, validationErrors};
}
