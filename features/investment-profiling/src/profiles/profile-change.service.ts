import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import { ModalRef } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import { ProfileActions } from '../contract';
import { ReloadService } from './reload.service';

/** Saves what the customer has changed in a modal, and closes it. Each modal provides its own. */
@Injectable()
export class ProfileChangeService {
  private readonly modal = inject(ModalRef);
  private readonly orders = inject(Orders);
  private readonly store = inject(Store);
  private readonly reload = inject(ReloadService);
  private readonly translate = inject(TranslateService);

  readonly isSaving = signal(false);

  /** After a failure everything still stands there. */
  async save(about: string, wish: unknown, request: Observable<unknown>, savedKey: string): Promise<void> {
    this.isSaving.set(true);
    const name = this.translate.instant('investmentProfiling.order') as string;
    const { outcome, isTold } = await this.orders.place({ name, about, wish }, ({ send }) => send(request));
    this.isSaving.set(false);
    const isSaved = outcome === 'done';
    const failureKey =
      outcome === 'refused' ? 'investmentProfiling.error.notSaved' : 'investmentProfiling.error.unknown';
    if (!isTold)
      this.store.dispatch(
        ProfileActions.showToast(
          isSaved ? { theme: 'success', translationKey: savedKey } : { theme: 'warning', translationKey: failureKey },
        ),
      );
    // The customer may be on the page of another profile by now. When only the answer was lost, the bank has the change.
    void this.modal.closed.then(() => this.reload.reloadPage());
    if (isSaved) await this.modal.close();
  }
}
