interface Options {
  readonly name?: string;
  readonly features?: string;
  /** The page in it answers by its opener; any other could lead the app's page elsewhere. */
  readonly answers?: boolean;
}

/** Tells the app's page of the window: while the customer is busy there he isn't logged out, and it ends with his session. */
export const WINDOW_OPENED = 'cvx-window-opened';

/**
 * An empty window that the app goes on knowing, to lead it on and to close it. Nothing when the browser opens none. What
 * the app need not know of again opens by `LinkingService`.
 */
export function openWindow(app: Window, { name = '_blank', features, answers = false }: Options = {}): Window | null {
  const opened = app.open('', name, features);
  try {
    if (opened && !answers) opened.opener = null;
    // The window gets a copy of the tab's storage, and with it the customer's session, which would outlive his log-out.
    // eslint-disable-next-line no-restricted-properties -- the storage of another window
    opened?.sessionStorage.clear();
  } catch {
    // Fails where storage is refused, and there is nothing to copy then, or where a window that was open before shows a
    // foreign page.
  }
  if (opened) app.dispatchEvent(new CustomEvent(WINDOW_OPENED, { detail: opened }));
  return opened;
}
