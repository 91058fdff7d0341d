import { Plugin } from '../bridge';

const push = new Plugin('PushNotifications', {
  checkPermissions: () => ({ receive: 'granted' }),
  requestPermissions: () => ({ receive: 'granted' }),
  register: () => setTimeout(() => push.emit('registration', { value: 'simulated-push-token' })),
  unregister: () => undefined,
  getDeliveredNotifications: () => ({ notifications: [] }),
  removeAllDeliveredNotifications: () => undefined,
});
