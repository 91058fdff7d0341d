interface Options {
  /** A page that needs `opener` must be opened by this: Safari removes `opener` if an empty window is navigated. */
  readonly url?: string;
  readonly name?: string;
  readonly features?: string;
  /** The page in the window sends its result to `opener`. Any other page could use `opener` to navigate the app. */
  readonly answers?: boolean;
}

/**
 * Reports the new window to the container: while it is open, inactivity doesn't log the customer out, and the log-out
 * closes it.
 */
export const WINDOW_OPENED = 'cvx-window-opened';

/**
 * Dispatched when the browser has blocked a window. The container then calls `preventDefault` and shows a button.
 * `detail` is a function that takes whether the customer has pressed the button.
 */
export const WINDOW_BLOCKED = 'cvx-window-blocked';

/**
 * Opens a window that the app can navigate and close later. It is empty without a `url`. Returns null if the browser
 * blocks it. Links that the app need not close open by `LinkingService`.
 */
export function openWindow(
  app: Window,
  { url = '', name = '_blank', features, answers = false }: Options = {},
): Window | null {
  const opened = app.open(url, name, features);
  try {
    if (opened && !answers) opened.opener = null;
    // The window gets a copy of the tab's storage, and with it the customer's session, which would outlive his log-out.
    // eslint-disable-next-line no-restricted-properties -- the storage of another window
    opened?.sessionStorage.clear();
  } catch {
    // Throws if storage is blocked (then there is nothing to copy) or if a reused window shows another site.
  }
  if (opened) app.dispatchEvent(new CustomEvent(WINDOW_OPENED, { detail: opened }));
  return opened;
}

/**
 * Opens a window after a request. Browsers often block such a window; then the container shows a button that opens it.
 * Calls `use` with the window, or with null if the customer doesn't press the button. Returns false if the window was
 * blocked and there is no container to show the button.
 */
export function openWindowOrAsk(app: Window, use: (opened: Window | null) => void, options?: Options): boolean {
  const opened = openWindow(app, options);
  if (opened) {
    use(opened);
    return true;
  }
  const answer = (isWanted: boolean) => void (isWanted ? openWindowOrAsk(app, use, options) : use(null));
  return !app.dispatchEvent(new CustomEvent(WINDOW_BLOCKED, { cancelable: true, detail: answer }));
}
