import { inject, Injectable } from '@angular/core';
import { ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import type { SampleApi } from '@tx-q7700/corvelle-sdk/host-apis';
import type { Observable } from 'rxjs';

/** Loads sample texts that show developers whether the partner's gateway works. */
@Injectable({ providedIn: 'root' })
export class ExamplesService implements SampleApi {
  private readonly gateway = inject(ParameterizedBffClient);

  getExamples(): Observable<readonly { readonly text: string }[]> {
    return this.gateway.get('vantor/ui-gw/v1/examples');
  }
}
