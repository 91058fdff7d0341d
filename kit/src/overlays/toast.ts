import type { Injector } from '@angular/core';
import type { ToastConfig } from './configs';

const picture = (paths: string) =>
  `data:image/svg+xml;utf8,<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 512 512" fill="none" stroke="currentColor" stroke-width="34" stroke-linecap="round" stroke-linejoin="round">${paths}</svg>`;

const pictures = {
  success: picture(
    '<path d="M448 256c0-106-86-192-192-192S64 150 64 256s86 192 192 192 192-86 192-192Z"/><path d="M352 176 217.6 336 160 272"/>',
  ),
  warning: picture(
    '<path d="M85.57 446.25h340.86a32 32 0 0 0 28.17-47.17L284.18 82.58c-12.09-22.44-44.27-22.44-56.36 0L57.4 399.08a32 32 0 0 0 28.17 47.17"/><path d="M256 195v122M256 377v.1"/>',
  ),
};

/**
 * Loaded separately, because no page needs a toast at its start. The app preloads the code, so that it can still show a
 * toast when the connection is lost.
 */
export const loadToasts = () => import(/* webpackChunkName: "toast-controller" */ './toast-controller');

/** Uses Ionic's toast, so that Ionic's `ToastController` can dismiss the topmost one. */
export async function showToast(injector: Injector, config: ToastConfig): Promise<void> {
  const { ToastController } = await loadToasts();
  const toast = await injector.get(ToastController).create({
    message: config.message,
    duration: config.durationInMs ?? 5000,
    position: config.position ?? 'bottom',
    icon: pictures[config.messageType],
    cssClass: `kit-toast ${config.messageType}`,
    swipeGesture: 'vertical',
  });
  await toast.present();
}
