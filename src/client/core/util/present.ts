/** For a call whose empty answer is a failure: `await call.then(present).catch(handleFailure)`. */
export function present<T>(answer: T | null): T {
  if (answer === null) throw new Error('The answer is empty');
  return answer;
}
