/*
 * Wraps the ownership selector in a drawer with a save button. The chosen owners do not pass
 * through the modal: the selector publishes them to the manipulation service, this class reads
 * them back to check them, and the result only tells ChangeOwnershipComponent whether to keep
 * them.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitNext, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { Ownership } from '../../contract';
import { WealthItemManipulationService } from '../wealth-item-manipulation.service';
import { OwnershipSelectorComponent } from './ownership-selector.component';
import type { OwnershipConfig } from './owners';

/** Lets the customer choose the owners. Closes with true if he saves his choice. */
@Component({
  selector: 'my-finances-change-ownership-drawer',
  imports: [KitButton, KitFooter, KitNext, KitTitle, OwnershipSelectorComponent, TranslatePipe],
  template: `
    <kit-title>{{ 'wealth.my-finances.add-item-modal.ownership-label' | translate }}</kit-title>
    <my-finances-ownership-selector
      id="ownership-selector"
      [ownership]="ownership()"
      [hasOwnRadioItems]="!!ownershipConfig()?.hasOwnRadioItems"
      [radioItems]="ownershipConfig()?.radioItems ?? []"
    />
    <kit-footer>
      <button
        kitButton
        id="save-ownership-button"
        [kitNext]="validOwnership() ? null : 'ownership-selector'"
        (next)="onSaveOwnershipClick()"
      >
        {{ 'wealth.my-finances.add-item-modal.save' | translate }}
      </button>
    </kit-footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeOwnershipDrawerComponent {
  /**
   * The owners at the time of opening. `divide` compares each choice with them, which is how a
   * customer who undoes his ticks gets the original shares back.
   */
  readonly ownership = input.required<Ownership>();
  readonly ownershipConfig = input<OwnershipConfig>();

  private readonly modal = inject<ModalRef<boolean>>(ModalRef);
  /**
   * With `requireSync` the service must emit on subscription, or `toSignal` throws. In return
   * `chosen()` is never undefined.
   */
  private readonly chosen = toSignal(inject(WealthItemManipulationService).getOwnershipObservable(), {
    requireSync: true,
  });
  /** At least one owner must be a customer of this view; "somebody else" alone is not enough. */
  protected readonly validOwnership = computed(() => this.chosen().shares.some(({ customerId }) => !!customerId));

  protected onSaveOwnershipClick(): void {
    // The owners need not be part of the result, because the service already holds them.
    void this.modal.close(true);
  }
}
