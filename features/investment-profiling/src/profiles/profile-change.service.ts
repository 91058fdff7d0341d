import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import { ModalRef } from '@tx-q7700/kit';
import { firstValueFrom, type Observable } from 'rxjs';
import { ProfileActions } from '../contract';
import { ReloadService } from './reload.service';

/** Saves what the customer has changed in a modal, and closes it. Each modal provides its own. */
@Injectable()
export class ProfileChangeService {
  private readonly modal = inject(ModalRef);
  private readonly store = inject(Store);
  private readonly reload = inject(ReloadService);

  readonly isSaving = signal(false);

  constructor() {
    this.modal.canDismiss = () => !this.isSaving();
  }

  /** After a failure everything still stands there. */
  async save(request: Observable<unknown>, savedKey: string): Promise<void> {
    if (this.isSaving()) return;
    this.isSaving.set(true);
    try {
      await firstValueFrom(request, { defaultValue: undefined });
    } catch (error) {
      this.isSaving.set(false);
      const translationKey = `investmentProfiling.error.${isRefused(error) ? 'notSaved' : 'unknown'}`;
      this.store.dispatch(ProfileActions.showToast({ theme: 'warning', translationKey }));
      // When only the answer was lost, the bank has the change.
      void this.modal.closed.then(() => this.reload.reloadPage());
      return;
    }
    this.store.dispatch(ProfileActions.showToast({ theme: 'success', translationKey: savedKey }));
    // The customer may be on the page of another profile by now.
    this.reload.reloadPage();
    await this.modal.close();
  }
}
