type Bundle = Readonly<Record<string, () => Promise<object>>>;

/**
 * The SDK's packages for the feature applications of each major. The file of a major exports today's SDK with its own
 * changes. The build also reads the names of the packages from here, so this file may only import dynamically.
 */
export const sdkPackages: Readonly<Record<'35' | '36' | '37' | '38' | '39', Bundle>> = {
  '35': {
    '@tx-q7700/corvelle-sdk': () => import('./sdk-35'),
    '@tx-q7700/corvelle-sdk/micro-frontend': () => import('./micro-frontend-35'),
    '@tx-q7700/corvelle-sdk/pdf-viewer': () => import('../pdf-viewer'),
  },
  '36': {
    '@tx-q7700/corvelle-sdk': () => import('./sdk-38'),
    '@tx-q7700/corvelle-sdk/micro-frontend': () => import('./micro-frontend-37'),
  },
  '37': {
    '@tx-q7700/corvelle-sdk': () => import('./sdk-38'),
    '@tx-q7700/corvelle-sdk/micro-frontend': () => import('./micro-frontend-37'),
  },
  '38': {
    '@tx-q7700/corvelle-sdk': () => import('./sdk-38'),
    '@tx-q7700/corvelle-sdk/micro-frontend': () => import('./micro-frontend-38'),
  },
  '39': {
    '@tx-q7700/corvelle-sdk': () => import('../index'),
    '@tx-q7700/corvelle-sdk/micro-frontend': () => import('../micro-frontend'),
    '@tx-q7700/corvelle-sdk/month-amount': () => import('../month-amount'),
  },
};
