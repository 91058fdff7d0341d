/*
 * Shows two sections of advice that depend on how the card was used, and one button whose target
 * depends on two switches. The component decides only what to show: a click is emitted as an
 * event, and the parent opens the website or starts the dispute. Both buttons have the same label,
 * but the one for the website adds an icon for an external link.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon } from '@tx-q7700/kit';
import type { CardTransactionDetails } from '../gateway/models';

/**
 * Translation keys for a payment made with the card and its PIN. The template tracks sections by
 * `headline`, so headlines must be unique within a list.
 */
const WITH_CARD = [
  {
    headline: 'card-dispute.introduction.card-transaction.bodily-chip-pin-use.section-1.headline',
    description: 'card-dispute.introduction.card-transaction.bodily-chip-pin-use.section-1.description',
  },
  {
    headline: 'card-dispute.introduction.card-transaction.bodily-chip-pin-use.section-2.headline',
    description: 'card-dispute.introduction.card-transaction.bodily-chip-pin-use.section-2.description',
  },
];
/**
 * Translation keys for the other card payments, and also for those whose details are missing.
 */
const WITHOUT_CARD = [
  {
    headline: 'card-dispute.introduction.card-transaction.internet-or-wallet3d-use.section-1.headline',
    description: 'card-dispute.introduction.card-transaction.internet-or-wallet3d-use.section-1.description',
  },
  {
    headline: 'card-dispute.introduction.card-transaction.internet-or-wallet3d-use.section-2.headline',
    description: 'card-dispute.introduction.card-transaction.internet-or-wallet3d-use.section-2.description',
  },
];

/** Advice about a card payment, and the button that starts a dispute in the app or on the bank's website. */
@Component({
  selector: 'card-dispute-card-transaction-main',
  imports: [KitButton, KitIcon, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <p class="subtitle">{{ 'card-dispute.introduction.card-transaction.subtitle' | translate }}</p>
    @for (section of sections(); track section.headline) {
      <section>
        <h2>{{ section.headline | translate }}</h2>
        <p>{{ section.description | translate }}</p>
      </section>
    }
    <div class="action">
      @if (createDisputeEnabled() && !opsToggleEnabled()) {
        <button kitButton size="lg" data-testid="create-dispute" (click)="clickCreateDispute.emit()">
          {{ 'card-dispute.introduction.footer.create-dispute-btn' | translate }}
        </button>
      } @else {
        <button kitButton size="lg" data-testid="open-link" (click)="clickOpenLink.emit()">
          {{ 'card-dispute.introduction.footer.create-dispute-btn' | translate }}
          <kit-icon name="external-link" />
        </button>
      }
      <p class="kit-text-sm kit-muted kit-pre-line">{{ note() | translate }}</p>
    </div>
  `,
  styles: `
    .subtitle {
      font-style: italic;
    }
    section {
      display: grid;
      gap: var(--kit-space-xxs);
    }
    h2 {
      font-size: var(--kit-font-size-md);
    }
    .action {
      display: grid;
      justify-items: center;
      gap: var(--kit-space-s);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardTransactionMainComponent {
  /**
   * The app's own flow needs this to be true and `opsToggleEnabled` to be false. With true and
   * true, or with false and either value, the button leads to the website. The transform also
   * accepts a bare attribute as true.
   */
  readonly createDisputeEnabled = input(false, { transform: booleanAttribute });
  /** Whether disputes are temporarily unavailable in the app. */
  readonly opsToggleEnabled = input(false, { transform: booleanAttribute });
  /**
   * May be null or undefined, for instance before the parent has the details.
   */
  readonly cardTransactionDetails = input<CardTransactionDetails | null>();
  readonly clickOpenLink = output();
  readonly clickCreateDispute = output();

  /**
   * Compares the exact text "bodilyChipPinUse"; other values, such as "internetUse", select the
   * second list.
   */
  protected readonly sections = computed(() =>
    this.cardTransactionDetails()?.cardUseType === 'bodilyChipPinUse' ? WITH_CARD : WITHOUT_CARD,
  );
  /**
   * Depends on the ops toggle alone. If only `createDisputeEnabled` is false, the customer gets
   * the website button with the normal note.
   */
  protected readonly note = computed(() =>
    this.opsToggleEnabled()
      ? 'card-dispute.introduction.card-transaction.ops-toggle-enabled-text'
      : 'card-dispute.introduction.card-transaction.sub-button-text',
  );
}
