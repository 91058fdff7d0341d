import { Injectable } from '@angular/core';
import type { FeatureHintApi, FeatureHintStatus } from '@tx-q7700/corvelle-sdk/host-apis';
import { BehaviorSubject, type Observable } from 'rxjs';

/** Whether the hint on how to mark all documents as read was shown. The container stores this. */
@Injectable({ providedIn: 'root' })
export class FeatureHintStore implements FeatureHintApi {
  private readonly status$ = new BehaviorSubject<FeatureHintStatus>({ shown: false });

  pushFeatureHintStatus(status: FeatureHintStatus): void {
    this.status$.next(status);
  }

  getHintStatus(): Observable<FeatureHintStatus> {
    return this.status$.asObservable();
  }
}
