import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitButton, KitCard, KitExpandable, KitOutcome, ModalRef } from '@tx-q7700/kit';

/** Shown if the dispute was refused. Explains what the customer may have to do immediately. */
@Component({
  selector: 'card-dispute-dispute-failed-state',
  imports: [KitButton, KitCard, KitExpandable, KitOutcome, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-outcome
      outcome="refused"
      size="part"
      [title]="'card-dispute.dispute-failed-state-component.title' | translate"
      [subtitle]="'card-dispute.dispute-failed-state-component.subtitle' | translate"
    />
    <kit-card>
      <kit-expandable [title]="'card-dispute.dispute-failed-state-component.accordion-1-title' | translate">
        <p>{{ 'card-dispute.dispute-failed-state-component.accordion-1-content' | translate }}</p>
        <p class="kit-center">
          <button kitButton attentionLevel="3" data-testid="card-overview" (click)="openCards()">
            {{ 'card-dispute.dispute-failed-state-component.card-overview-btn-text' | translate }}
          </button>
        </p>
      </kit-expandable>
      <kit-expandable [title]="'card-dispute.dispute-failed-state-component.accordion-2-title' | translate">
        <p>{{ 'card-dispute.dispute-failed-state-component.accordion-2-content' | translate }}</p>
      </kit-expandable>
    </kit-card>
  `,
  styles: `
    .kit-center {
      margin-top: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisputeFailedStateComponent {
  private readonly modal = inject(ModalRef);
  private readonly props = inject(STATIC_MODULE_PROPS);

  protected async openCards(): Promise<void> {
    await this.modal.close();
    this.props.navigateToId?.('card-dispute-mf/paymentcards');
  }
}
