import 'core-js/actual/array';
import 'core-js/actual/promise/with-resolvers';
import 'core-js/actual/url/can-parse';

// Safari has this function since 16, and every request to the bank needs it.
AbortSignal.timeout ??= (milliseconds) => {
  const controller = new AbortController();
  setTimeout(() => controller.abort(new DOMException('The time limit has passed', 'TimeoutError')), milliseconds);
  return controller.signal;
};
