import {afterEach, expect, test, vi} from 'vitest';
import {functionStore} from '../hooks/function-store';
import {corvanaFunctions} from './functions';

const {registerCorvanaFn, runCorvanaFunction} = corvanaFunctions;
afterEach(() => vi.restoreAllMocks());

test('the functions of a trigger run one after another on the value, whether built in or sent as text', async () => {
  registerCorvanaFn({trigger: 'cart', functionName: 'gift', fn: async (lines: string[]) => [...lines, 'gift']});
  registerCorvanaFn({trigger: 'cart', functionName: 'count', fn: 'return [...input, dependencies.unit + input.length];'});
  registerCorvanaFn({trigger: 'cart', functionName: 'late'});
  functionStore.addFunction('late', (lines: string[]) => lines.concat('late'));
  await expect(runCorvanaFunction('cart', ['food'], {unit: 'x'})).resolves.toEqual(['food', 'gift', 'x2', 'late']);
});

test('a function that fails or is missing leaves the value alone', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  registerCorvanaFn({
    trigger: 'checkout',
    functionName: 'broken',
    fn: () => {
      throw new Error('no');
    },
  });
  registerCorvanaFn({trigger: 'checkout', functionName: 'nowhere'});
  registerCorvanaFn({trigger: 'checkout', functionName: 'add', fn: (sum: number) => sum + 1});
  await expect(runCorvanaFunction('checkout', 1)).resolves.toBe(2);
  expect(log).toHaveBeenCalledWith(new Error('Function nowhere not found'), 'fn-errorrrr');
});
