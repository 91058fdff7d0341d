import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { type Action, Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitIcon } from '@tx-q7700/kit';

/** Shown if a request has failed. Also explains how to block the card, because someone else may be using it. */
@Component({
  selector: 'card-dispute-generic-error',
  imports: [KitButton, KitEmptyState, KitIcon, TranslatePipe],
  host: { class: 'kit-stack', role: 'alert' },
  template: `
    <kit-empty-state
      iconName="warning"
      themeColor="warning"
      [title]="'card-dispute.generic-error.empty-state.title' | translate"
      [subtitle]="'card-dispute.generic-error.empty-state.subtitle' | translate"
    >
      <button kitButton data-testid="try-again" attentionLevel="3" (click)="tryAgain()">
        <kit-icon name="update" />{{ 'card-dispute.generic-error.try-again' | translate }}
      </button>
    </kit-empty-state>
    <p>{{ 'card-dispute.generic-error.empty-state.description-block-card' | translate }}</p>
    <p class="kit-pre-line">
      {{ 'card-dispute.generic-error.empty-state.description-block-online-banking' | translate }}
    </p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericErrorComponent {
  private readonly store = inject(Store);

  /** The failed request. It is dispatched again when the customer tries again. */
  readonly request = input<Action | null>();
  /** For requests that don't use the store. */
  readonly retry = output();

  protected tryAgain(): void {
    const request = this.request();
    if (request) this.store.dispatch(request);
    this.retry.emit();
  }
}
