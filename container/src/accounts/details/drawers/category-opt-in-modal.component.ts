/*
 * Explains in two sections what the customer consents to and offers a single button to agree.
 * Agreement is the only result that the component itself reports; it never closes the modal with
 * false. Whoever opens it should therefore take just true as consent, and any other ending as
 * none.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitTitle, ModalRef } from '@tx-q7700/kit';

/** Asks for the consent to categorize transactions; closes with true if the customer agrees. */
@Component({
  selector: 'tmq-category-opt-in-modal',
  imports: [KitButton, KitFooter, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ titleKey() | translate }}</kit-title>
    <div class="kit-stack">
      <section>
        <p class="kit-bold">{{ 'micro.category-feed.category-opt-in.modal.sub-title-1' | translate }}</p>
        <p>{{ 'micro.category-feed.category-opt-in.modal.description-1-a' | translate }}</p>
        <p>{{ 'micro.category-feed.category-opt-in.modal.description-1-b' | translate }}</p>
      </section>
      <section>
        <p class="kit-bold">{{ 'micro.category-feed.category-opt-in.modal.sub-title-2' | translate }}</p>
        <p>{{ 'micro.category-feed.category-opt-in.modal.description-2' | translate }}</p>
      </section>
    </div>
    <kit-footer>
      <button kitButton size="lg" (click)="accept()">
        {{ 'micro.category-feed.category-opt-in.modal.submit-btn-text' | translate }}
      </button>
    </kit-footer>
  `,
  styles: `
    section {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryOptInModalComponent {
  /**
   * Optional, so the component can also be created outside a modal; accepting then does nothing.
   */
  private readonly modal = inject<ModalRef<boolean>>(ModalRef, { optional: true });

  /**
   * A translation key, not a finished text. The opener can replace the title, while the texts
   * below it stay the same.
   */
  readonly titleKey = input('micro.category-feed.category-opt-in.title');

  protected accept(): void {
    void this.modal?.close(true);
  }
}
