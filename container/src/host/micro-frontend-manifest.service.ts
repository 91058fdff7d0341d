import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { MicroFrontendManifest } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { map, NEVER, type Observable, of, ReplaySubject, share, tap } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class MicroFrontendManifestService {
  private isKnown = false;
  /** One request serves everybody. An answer is kept; a failure is not, nor a request that nobody waits for any more. */
  private readonly manifests = inject(HttpClient)
    .get<readonly MicroFrontendManifest[]>('micro-frontends/manifests.json')
    .pipe(
      map((manifests) => new Map(manifests.map((manifest) => [manifest.name, manifest]))),
      tap(() => (this.isKnown = true)),
      share({
        connector: () => new ReplaySubject(1),
        resetOnComplete: false,
        resetOnRefCountZero: () => (this.isKnown ? NEVER : of(true)),
      }),
    );

  getManifests(): Observable<ReadonlyMap<string, MicroFrontendManifest>> {
    return this.manifests;
  }

  getManifest(name: string): Observable<MicroFrontendManifest> {
    return this.manifests.pipe(
      map((manifests) => {
        const manifest = manifests.get(name);
        if (!manifest) throw new Error(`Micro frontend ${name} not registered with SDK`);
        return manifest;
      }),
    );
  }
}
