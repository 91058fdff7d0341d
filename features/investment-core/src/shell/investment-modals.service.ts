import { inject, Injectable } from '@angular/core';
import { isNotLoaded, PressService } from '@tx-q7700/corvelle-sdk';
import { type ModalConfig, type ModalRef, Overlays } from '@tx-q7700/kit';
import { from, type Observable } from 'rxjs';
import { type AgreementType, INVESTMENT_MODALS, type InvestmentModalKey } from '../contract';
import { ToastHelperService } from './toast-helper.service';

interface ShowModalOptions<R = unknown> {
  /** Overwrites the modal's default options. Use it to pass in `componentProps`. */
  modalConfig?: Partial<ModalConfig>;
  /** Called when the modal closes. `result` is undefined if the customer dismissed it. */
  onCloseCallback?: (result?: R) => void;
}

/** Opens the modals of all investment pages by their key. */
@Injectable({ providedIn: 'root' })
export class InvestmentModalsService {
  private readonly modals = inject(INVESTMENT_MODALS);
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly toasts = inject(ToastHelperService);

  /** Opens a modal, or shows an error if it can't be opened. */
  showModal<R = unknown>(key: InvestmentModalKey, options?: ShowModalOptions<R>): void {
    this.presses
      .unlessCustomerLeft(this.modals[key].component())
      .then((component) => component && this.open(key, options))
      .catch((error: unknown) => {
        if (isNotLoaded(error)) throw error;
        this.toasts.showToast();
      });
  }

  /** Like `showModal`, but the caller must handle the error if the modal can't be opened. */
  showModal$<R = unknown>(key: InvestmentModalKey, options?: ShowModalOptions<R>): Observable<ModalRef<R>> {
    return from(this.open(key, options));
  }

  /** Calls `onAccepted` only if the customer accepts the agreement. */
  askForAgreement(agreementType: AgreementType, onAccepted: () => void): void {
    this.showModal<{ agreementAccepted?: boolean }>('AGREEMENT', {
      modalConfig: { componentProps: { agreementType } },
      onCloseCallback: (result) => {
        if (result?.agreementAccepted) onAccepted();
      },
    });
  }

  private async open<R>(
    key: InvestmentModalKey,
    { modalConfig, onCloseCallback }: ShowModalOptions<R> = {},
  ): Promise<ModalRef<R>> {
    const { component, ...presentation } = this.modals[key];
    const modal = this.overlays.showModal<R>({ component: await component(), ...presentation, ...modalConfig });
    await modal.presented;
    void modal.closed.then(onCloseCallback);
    return modal;
  }
}
