import { inject, Injectable } from '@angular/core';
import { type ModalRef, Overlays } from '@tx-q7700/kit';
import { BudgetSettingsStore } from '../base';
import { BudgetRoute, type OnboardingRoute } from '../contract';

/** Opens the steps of the introduction. Stores that the customer has seen it when the modal closes. */
@Injectable({ providedIn: 'root' })
export class OnboardingController {
  private readonly overlays = inject(Overlays);
  private readonly settings = inject(BudgetSettingsStore);
  private modal?: ModalRef;

  /** Every step passes in its modal, because after a reload the customer may start at a later step. */
  follow(modal: ModalRef): void {
    if (modal === this.modal) return;
    this.modal = modal;
    void modal.willClose.then(() => this.dismissed());
  }

  navigate(route: OnboardingRoute): void {
    void this.overlays.navigateToModal(`/${BudgetRoute.onboarding}/${route}`);
  }

  dismissed(): void {
    this.settings.tourOnboardingGuideFinished();
  }
}
