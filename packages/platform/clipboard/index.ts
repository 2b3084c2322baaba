import {setStringAsync} from 'expo-clipboard';

/** Rejects when the system refuses, as browsers do without a tap before it. */
export async function copyText(text: string): Promise<void> {
  if (!(await setStringAsync(text))) throw new Error('The text could not be copied');
}
