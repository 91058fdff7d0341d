import { inject, Injectable } from '@angular/core';
import { type ModalRef, Overlays } from '@tx-q7700/kit';
import { BudgetSettingsStore } from '../base';
import { BudgetRoute, type OnboardingRoute } from '../contract';

/** Leads through the introduction, and remembers that the customer has seen it. */
@Injectable({ providedIn: 'root' })
export class OnboardingController {
  private readonly overlays = inject(Overlays);
  private readonly settings = inject(BudgetSettingsStore);
  private modal?: ModalRef;

  /** Every step says in which modal it stands: after a reload the first one may not have been there. */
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
