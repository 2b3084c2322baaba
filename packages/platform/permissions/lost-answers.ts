import {onAppState} from '../app';

/** Milliseconds. An answer comes in the moment in which the app is in front again. */
const PATIENCE = 2000;

/**
 * Android loses the answer when it builds the app's screen anew below the question, as where a phone is unfolded. Each later
 * question would wait for it, so the phone is then asked what it has noted.
 */
export function answerOr<Answer>(noted: () => Promise<Answer>, answer: Promise<Answer>): Promise<Answer> {
  return new Promise((resolve) => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const end = (known: Promise<Answer>) => {
      stopListening();
      clearTimeout(timer);
      resolve(known);
    };
    const stopListening = onAppState((state) => {
      clearTimeout(timer);
      if (state === 'active') timer = setTimeout(() => end(noted()), PATIENCE);
    });
    const settled = () => end(answer);
    answer.then(settled, settled);
  });
}
