/** For a call whose empty answer is a failure: `await ask(call.then(present))`. */
export function present<T>(answer: T | null): T {
  if (answer === null) throw new Error('The answer is empty');
  return answer;
}
