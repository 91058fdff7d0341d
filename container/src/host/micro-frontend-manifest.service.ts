import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { MicroFrontendManifest } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { map, type Observable, shareReplay } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class MicroFrontendManifestService {
  /** One request serves everybody; only an answer is kept. */
  private readonly manifests = inject(HttpClient)
    .get<readonly MicroFrontendManifest[]>('micro-frontends/manifests.json')
    .pipe(
      map((manifests) => new Map(manifests.map((manifest) => [manifest.name, manifest]))),
      shareReplay({ bufferSize: 1, refCount: true }),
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
