/*
 * Provides the folder addresses of the feature applications as one record. It is computed from the
 * first configuration that arrives and then replayed, so later configurations do not change it.
 * The closing slash lets callers append a file name directly.
 */
import { DOCUMENT, inject, InjectionToken } from '@angular/core';
import { map, type Observable, shareReplay, take } from 'rxjs';
import { CONTAINER_SDK_CONFIG } from './contract';

/** The absolute address of each application's folder, by the name in its manifest. Ends with "/". */
export const MicroFrontendLocations = new InjectionToken<Observable<Readonly<Record<string, string>>>>(
  'MicroFrontendLocations',
  {
    providedIn: 'root',
    factory: () => {
      const { baseURI } = inject(DOCUMENT);
      const resolve = (address: string) => {
        const folder = address.endsWith('/') ? address : `${address}/`;
        // A relative folder such as `apps/planner/` is resolved against the base address of the
        // document. One that contains `localhost` only gets its slash.
        return folder.includes('localhost') ? folder : new URL(folder, baseURI).href;
      };
      return inject(CONTAINER_SDK_CONFIG).pipe(
        take(1),
        map(({ microFrontends }) =>
          Object.fromEntries(Object.entries(microFrontends).map(([name, address]) => [name, resolve(address)])),
        ),
        shareReplay(1),
      );
    },
  },
);
