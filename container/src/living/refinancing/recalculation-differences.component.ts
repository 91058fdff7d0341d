/*
 * Lists recalculated figures, each with its old and new value, and lets the customer go on with
 * them. The differences come in through an input and the answer leaves through the modal, so the
 * component itself keeps no state.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitFooter, KitItem, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { RecalculationDifference } from './contract';

/** Modal with the figures that have changed since the customer chose the loan. Closes with `true` if he continues. */
@Component({
  selector: 'qzl-recalculation-differences',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitCard, KitFooter, KitItem, KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'loanListOptions_recalculation_title' | translate }}</kit-title>
    <p>{{ 'loanListOptions_recalculation_text' | translate }}</p>
    <kit-card>
      @for (difference of differences(); track difference.label) {
        <kit-item>
          <h3>{{ difference.label }}</h3>
          <p>{{ 'loanListOptions_recalculation_before' | translate: { value: difference.oldValue } }}</p>
          <span slot="end" class="kit-amount kit-bold">{{ difference.newValue }}</span>
        </kit-item>
      }
    </kit-card>
    <kit-footer>
      <button kitButton size="lg" attentionLevel="1" data-testid="go-on" (click)="goOn()">
        {{ 'loanListOptions_recalculation_button' | translate }}
      </button>
    </kit-footer>
  `,
})
export class RecalculationDifferencesComponent {
  private readonly modal = inject<ModalRef<boolean>>(ModalRef);

  /**
   * The label is the track key in the template, so two differences in one list shouldn't share a
   * label.
   */
  readonly differences = input<readonly RecalculationDifference[]>([]);

  protected goOn(): void {
    // The flow handler waits for this `true`. If the modal closes without it, the handler emits
    // nothing and the refinancing goes no further.
    void this.modal.close(true);
  }
}
