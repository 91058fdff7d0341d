import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, ModalRef } from '@tx-q7700/kit';

/** Says that the bank is closed for calculations at this hour. Used in pages and in modals. */
@Component({
  selector: 'qzl-living-out-of-hours',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitEmptyState, TranslatePipe],
  host: { '[style.display]': '"block"', '[style.padding-top]': 'top()' },
  template: `
    <kit-empty-state
      iconName="clock"
      themeColor="warning"
      [title]="'outOfHours_modal_title' | translate"
      [subtitle]="'outOfHours_modal_content' | translate"
    >
      @if (showInModalContext()) {
        <button kitButton data-testid="close-modal-button" (click)="modal?.close()">OK</button>
      }
    </kit-empty-state>
  `,
})
export class LivingOutOfHoursComponent {
  protected readonly modal = inject(ModalRef, { optional: true });

  readonly showInModalContext = input(false);
  /** The space above the message. Percentages refer to the width of the page. */
  readonly paddingTop = input<string>();

  protected readonly top = computed(() => this.paddingTop() ?? (this.showInModalContext() ? '0%' : '35%'));
}
