import { inject, Injectable } from '@angular/core';
import type { TaxConsentApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { type Observable, ReplaySubject } from 'rxjs';
import { TaxConsentModalComponent } from './flow/tax-consent-modal.component';

@Injectable({ providedIn: 'root' })
export class TaxConsentItemService implements TaxConsentApi {
  private readonly overlays = inject(Overlays);

  showStartTaxConsent(showSuccessMessage: boolean): Observable<boolean> {
    const completed = new ReplaySubject<boolean>(1);
    const modal = this.overlays.showModal({
      component: TaxConsentModalComponent,
      size: 'full-height',
      customHeight: '100%', // otherwise each step has another height
      componentProps: { showSuccessMessage, complete: () => completed.next(true) },
    });
    void modal.closed.then(() => completed.complete());
    return completed;
  }
}
