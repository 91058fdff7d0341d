/**
 * Gateway paths. Saving appends a page's postUrl directly, without adding a slash.
 */
export const SETTINGS_PATH = 'cvx/notifications/settings';
export const DEVICE_PATH = 'cvx/notifications/device';
