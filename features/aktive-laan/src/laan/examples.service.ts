import { inject, Injectable } from '@angular/core';
import { ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import type { SampleApi } from '@tx-q7700/corvelle-sdk/host-apis';
import type { Observable } from 'rxjs';

/** Texts by which developers see that the partner's gateway answers. */
@Injectable({ providedIn: 'root' })
export class ExamplesService implements SampleApi {
  private readonly gateway = inject(ParameterizedBffClient);

  getExamples(): Observable<readonly { readonly text: string }[]> {
    return this.gateway.get('vantor/ui-gw/v1/examples');
  }
}
