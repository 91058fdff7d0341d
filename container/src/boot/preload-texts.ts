import { releaseFolder } from '@tx-q7700/config/build';
import { deviceStorage } from '@tx-q7700/corvelle-sdk';

/** Loads the texts into the browser's cache, before the framework has started and requests them. */
export function preloadTexts(): void {
  const language = deviceStorage.getItem('language') === 'en' ? 'en' : 'da';
  const link = document.createElement('link');
  Object.assign(link, {
    rel: 'preload',
    as: 'fetch',
    crossOrigin: 'anonymous',
    href: `./${releaseFolder}assets/i18n/${language}.json`,
  });
  document.head.append(link);
}
