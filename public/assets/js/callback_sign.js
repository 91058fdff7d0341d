// Where the signing service sends its window in the end: tells the app, which asks the bank for the outcome.
const decode = (text) => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text; // a bare "%"
  }
};
const values = new Map(
  location.hash
    .replace('#', '')
    .split('&')
    .map((piece) => {
      const [name, ...value] = piece.split('=');
      return [name, value.join('=')].map(decode);
    }),
);
const signId = values.get('signid');
if (signId) new BroadcastChannel(signId).postMessage({ type: 'signStatus', payload: 'done' });
// The app closes its window, unless it was left or loaded anew meanwhile.
setTimeout(() => window.close(), 1000);
