import { Plugin } from '../bridge';

let isActive = true;

/** The phone's system, as the app sees it. */
export const app = new Plugin('App', {
  getInfo: () => ({ id: 'simulated', name: 'Mobilbank', build: '1', version: '1.0.0' }),
  getState: () => ({ isActive }),
  getLaunchUrl: () => undefined,
  exitApp: () => window.location.replace('about:blank'),
  minimizeApp: () => setActive(false),
  toggleBackButtonHandler: () => undefined,
});

export function setActive(value: boolean): void {
  isActive = value;
  app.emit('appStateChange', { isActive });
  app.emit(isActive ? 'resume' : 'pause');
}

new Plugin('AppAvailability', { isAppAvailable: () => ({ appIsAvailable: false }) });
