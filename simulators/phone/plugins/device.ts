import { Plugin } from '../bridge';

export const platform = /android/i.test(navigator.userAgent) ? 'android' : 'ios';

new Plugin('Device', {
  getInfo: () => ({
    platform,
    operatingSystem: platform,
    osVersion: platform === 'ios' ? '18.1' : '15',
    model: platform === 'ios' ? 'iPhone16,1' : 'Pixel 9',
    manufacturer: platform === 'ios' ? 'Apple' : 'Google',
    isVirtual: true,
    webViewVersion: '1',
  }),
  getId: () => ({ identifier: 'simulated-phone' }),
  getLanguageCode: () => ({ value: 'da' }),
});

const network = new Plugin('Network', {
  getStatus: () => ({ connected: navigator.onLine, connectionType: navigator.onLine ? 'wifi' : 'none' }),
});
for (const event of ['online', 'offline'])
  window.addEventListener(event, () => network.emit('networkStatusChange', { connected: navigator.onLine }));

new Plugin('Keyboard', {
  show: () => undefined,
  hide: () => (document.activeElement as HTMLElement | null)?.blur(),
  setAccessoryBarVisible: () => undefined,
  setScroll: () => undefined,
  setResizeMode: () => undefined,
  getResizeMode: () => ({ mode: 'native' }),
});

const orientation = () => ({ type: screen.orientation.type });
const screenOrientation = new Plugin('ScreenOrientation', {
  orientation,
  lock: () => undefined,
  unlock: () => undefined,
});
screen.orientation.addEventListener('change', () => screenOrientation.emit('screenOrientationChange', orientation()));
