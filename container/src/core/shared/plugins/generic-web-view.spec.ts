/*
 * Checks how the browser plugin opens a window, waits for its message and gives up once the window
 * is closed. The tests share a fake popup object, renewed before each test, which the mocked
 * `window.open` returns and whose `closed` flag the plugin polls. Messages are dispatched by hand
 * on the page's own `window`, and fake timers move the 200 ms poll forward.
 */
import { WINDOW_BLOCKED } from '@tx-q7700/corvelle-sdk';
import { beforeEach, expect, it, vi } from 'vitest';
import { GenericWebViewWeb } from './generic-web-view.web';

const options = {
  title: '',
  openUrl: 'https://consent.example/start',
  targetBaseUrl: 'https://bank.example/done',
  parameterNames: ['code'],
};

let popup: { closed: boolean; opener: unknown };
let plugin: GenericWebViewWeb;
beforeEach(() => {
  vi.useFakeTimers();
  const close = () => (popup.closed = true);
  // `opener` starts as the app's window, as in a browser, so a test can see whether it has been
  // cut off.
  popup = { closed: false, opener: window, focus: vi.fn(), close } as typeof popup;
  vi.spyOn(window, 'open').mockImplementation(() => popup as Window);
  plugin = new GenericWebViewWeb();
});

function send(data: unknown, origin = 'https://consent.example', source: unknown = popup) {
  // A plain `Event` has no `data`, `origin` or `source` of its own, so they can be assigned; on a
  // `MessageEvent` they are read-only.
  window.dispatchEvent(Object.assign(new Event('message'), { data, origin, source }));
}

it('returns the result of the page, and closes the window', async () => {
  const answer = plugin.openWebView(options);
  // None of these three is a result: the first has no data, the second lacks `code`, and the third
  // has an empty one. The plugin must go on waiting.
  send(null);
  send({ state: 'x' });
  send({ code: '' });
  expect(popup.closed).toBe(false);
  // The origin of `targetBaseUrl` counts as well as that of `openUrl`; the path `/done` plays no
  // part.
  send({ code: '42' }, 'https://bank.example');
  expect(await answer).toEqual({ code: '42' });
  expect(popup.closed).toBe(true);
  expect(vi.mocked(window.open).mock.calls.map(([url]) => url)).toEqual([options.openUrl]);
});

it('gives the page access to its opener only if it has to return a result', () => {
  void plugin.openWebView(options);
  expect(popup.opener).toBe(window);
  void plugin.openWebView({ ...options, openUrl: 'https://meeting.example', parameterNames: [] });
  expect(popup.opener).toBeNull();
});

it('accepts messages only from the page that it has opened', async () => {
  const answer = plugin.openWebView(options);
  send({ code: 'forged' }, 'https://evil.example'); // the window shows another site now
  // Browsers report the text 'null' as the origin of pages without a real one, such as sandboxed
  // frames.
  send({ code: 'forged' }, 'null');
  // The origin is right here, but the message comes from a window other than the popup.
  send({ code: 'forged' }, 'https://consent.example', window);
  send({ code: 'true' });
  expect(await answer).toEqual({ code: 'true' });
});

it('returns an empty result if the customer closes the window', async () => {
  const answer = plugin.openWebView(options);
  popup.closed = true;
  vi.advanceTimersByTime(200);
  expect(await answer).toEqual({});
});

it('lets the app close the window', async () => {
  const answer = plugin.openWebView(options);
  // This only closes the popup. The pending answer ends at the next poll, hence the 200 ms below.
  void plugin.closeWebView();
  expect(popup.closed).toBe(true);
  vi.advanceTimersByTime(200);
  expect(await answer).toEqual({});
});

it('uses an open window again only for the same address', async () => {
  void plugin.openWebView(options);
  void plugin.openWebView(options);
  expect(window.open).toHaveBeenCalledTimes(1);
  void plugin.openWebView({ ...options, openUrl: 'https://other.example' });
  expect(window.open).toHaveBeenCalledTimes(2);
});

it('throws if no window can be opened, and never opens a script', async () => {
  // The address is refused before `window.open` is reached, because only http and https addresses
  // have an origin for the plugin.
  await expect(plugin.openWebView({ ...options, openUrl: 'javascript:alert(1)' })).rejects.toThrow('failed to open');
  expect(window.open).not.toHaveBeenCalled();
  vi.mocked(window.open).mockReturnValue(null);
  await expect(plugin.openWebView(options)).rejects.toThrow('failed to open window');
});

// If the customer agrees, the blocked first try is followed by a second one; if not, the answer is
// empty after one.
it.each([
  [true, 2],
  [false, 1],
])('opens a blocked window if the customer presses the button: %s', async (isWanted, tries) => {
  const ask = (event: Event) => {
    event.preventDefault();
    (event as CustomEvent<(isWanted: boolean) => void>).detail(isWanted);
  };
  window.addEventListener(WINDOW_BLOCKED, ask, { once: true });
  vi.mocked(window.open).mockReturnValueOnce(null);
  const answer = plugin.openWebView(options);
  expect(window.open).toHaveBeenCalledTimes(tries);
  // Needed only where the second try has opened the popup; otherwise the answer is already there.
  popup.closed = true;
  vi.advanceTimersByTime(200);
  expect(await answer).toEqual({});
});
