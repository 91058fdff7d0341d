/*
 * Grants push permission at once and reports a fixed token after registration.
 */
import type { PushNotificationsPlugin } from '@capacitor/push-notifications';
import { Plugin } from '../bridge';

type Used = 'checkPermissions' | 'requestPermissions' | 'register';

const push = new Plugin<Pick<PushNotificationsPlugin, Used>>('PushNotifications', {
  checkPermissions: () => ({ receive: 'granted' }),
  requestPermissions: () => ({ receive: 'granted' }),
  // The timer lets `register` return before the token arrives as an event.
  register: () => void setTimeout(() => push.emit('registration', { value: 'simulated-push-token' })),
});
