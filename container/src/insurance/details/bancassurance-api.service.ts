import { Injectable } from '@angular/core';
import type { BancassuranceApi } from '@tx-q7700/corvelle-sdk/host-apis';

/** Lets also feature applications start the way to the partner's call. */
@Injectable({ providedIn: 'root' })
export class BancassuranceApiService implements BancassuranceApi {
  startLeadFlow(): void {}
}
