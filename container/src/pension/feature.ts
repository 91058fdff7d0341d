/*
 * Describes the pension pages to the container, with modules that load on demand. For the base
 * path `/tmq` the first navigation id leads to `/tmq/pensions/wea-mf`, which PensionModule
 * redirects.
 */
import type { Feature } from '../core/contract';

export const pension: Feature = {
  routes: [{ path: 'pensions', loadChildren: () => import('./pension.module').then((m) => m.PensionModule) }],
  navigationIds: {
    'wea-mf/wealth/pensions': (_, basePath) => `${basePath}/pensions/wea-mf`,
    'prg-mf/wealth/pensions': (_, basePath) => `${basePath}/pensions/prg-mf`,
  },
  portals: {
    quillMarLink: {
      portalRootModule: () => import('./portals/quill-mar-link.module').then((m) => m.QuillMarLinkModule),
    },
  },
};
