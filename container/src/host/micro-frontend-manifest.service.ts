/*
 * Fetches the manifests of the feature applications and offers them as a map by name. The shared
 * request also writes its answer into a subject, which serves callers that want a value at once
 * and no errors. The other callers wait for the request and see its failure.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { MicroFrontendManifest } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { BehaviorSubject, defer, map, NEVER, type Observable, of, ReplaySubject, share, tap } from 'rxjs';

type Manifests = ReadonlyMap<string, MicroFrontendManifest>;

@Injectable({ providedIn: 'root' })
export class MicroFrontendManifestService {
  private readonly received = new BehaviorSubject<Manifests>(new Map());
  /** All callers share one request. Its answer is cached, but a failed or cancelled request is sent again. */
  private readonly manifests = inject(HttpClient)
    .get<readonly MicroFrontendManifest[]>('micro-frontends/manifests.json')
    .pipe(
      map((manifests): Manifests => new Map(manifests.map((manifest) => [manifest.name, manifest]))),
      tap((manifests) => this.received.next(manifests)),
      share({
        // Replays the map to late subscribers. As completion does not reset it, they get the
        // answer without a new request.
        connector: () => new ReplaySubject(1),
        resetOnComplete: false,
        // `firstValueFrom` unsubscribes at the first value, before the request completes. `NEVER`
        // keeps the cached answer then, while `of(true)` drops a request that lost its last
        // subscriber before any manifest arrived.
        resetOnRefCountZero: () => (this.received.value.size > 0 ? NEVER : of(true)),
      }),
    );

  /** Never fails. Empty until the manifests are loaded. */
  readonly known: Observable<Manifests> = defer(() => {
    // Each subscriber to `known` starts the request or joins it, so a later one also retries after
    // a failure. Without the empty handler, RxJS would report the failure as unhandled.
    this.manifests.subscribe({ error: () => undefined });
    return this.received;
  });

  getManifests(): Observable<Manifests> {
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
