import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitOutcome, KitPlaceholder } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { DestinationType } from '../destination';
import { DisputeSigningService } from '../questionnaire/dispute-signing.service';
import { changeView } from '../store/actions';

/** Shown if the answer to the signature was lost. The customer can ask the bank whether the dispute exists. */
@Component({
  selector: 'card-dispute-dispute-unknown-state',
  imports: [KitButton, KitOutcome, KitPlaceholder, TranslatePipe],
  template: `
    @if (isChecking()) {
      <kit-placeholder shape="spinner" />
    } @else {
      <kit-outcome
        outcome="unknown"
        [title]="'card-dispute.dispute-unknown-state.title' | translate"
        [subtitle]="'card-dispute.dispute-unknown-state.subtitle' | translate"
      >
        <button kitButton data-testid="look-again" (click)="checkOutcome()">
          {{ 'card-dispute.dispute-unknown-state.look-again' | translate }}
        </button>
      </kit-outcome>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisputeUnknownStateComponent {
  private readonly signing = inject(DisputeSigningService);
  private readonly store = inject(Store);

  protected readonly isChecking = signal(false);

  protected async checkOutcome(): Promise<void> {
    this.isChecking.set(true);
    const isDisputed = await firstValueFrom(this.signing.isDisputed()).catch(() => false);
    if (isDisputed) this.store.dispatch(changeView({ nextView: DestinationType.DISPUTE_COMPLETED }));
    this.isChecking.set(false);
  }
}
