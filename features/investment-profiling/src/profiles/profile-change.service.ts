import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import { ModalRef } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import { ProfileActions } from '../contract';
import { ReloadService } from './reload.service';

/** Saves the changes that the customer made in a modal, and closes the modal. Each modal has its own instance. */
@Injectable()
export class ProfileChangeService {
  private readonly modal = inject(ModalRef);
  private readonly orders = inject(Orders);
  private readonly store = inject(Store);
  private readonly reload = inject(ReloadService);
  private readonly translate = inject(TranslateService);

  readonly isSaving = signal(false);

  /** If saving fails, the modal stays open with the customer's changes. */
  async save(about: string, change: unknown, request: Observable<unknown>, savedKey: string): Promise<void> {
    this.isSaving.set(true);
    const name = this.translate.instant('investmentProfiling.order') as string;
    const { outcome, wasShownElsewhere } = await this.orders.place({ name, about, change }, ({ send }) =>
      send(request),
    );
    this.isSaving.set(false);
    const isSaved = outcome === 'done';
    const failureKey =
      outcome === 'refused' ? 'investmentProfiling.error.notSaved' : 'investmentProfiling.error.unknown';
    if (!wasShownElsewhere)
      this.store.dispatch(
        ProfileActions.showToast(
          isSaved ? { theme: 'success', translationKey: savedKey } : { theme: 'warning', translationKey: failureKey },
        ),
      );
    // Reloads the page that the customer is on when the modal closes. Also after a failure: the bank may have saved the
    // change, and only its answer was lost.
    void this.modal.closed.then(() => this.reload.reloadPage());
    if (isSaved) await this.modal.close();
  }
}
