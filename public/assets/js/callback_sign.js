// The signing service opens this page in its window at the end. It informs the app, which asks the bank for the
// outcome.
const decode = (text) => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text; // a "%" that doesn't encode anything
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
// The app closes this window. If the app was closed or reloaded meanwhile, the window closes itself.
setTimeout(() => window.close(), 1000);
