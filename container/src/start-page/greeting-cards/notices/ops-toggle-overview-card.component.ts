/*
 * Supplies the texts and the link of a notice that is shown in place of a dashboard card. The
 * component passes its card input to its adapter through an effect; the adapter derives the
 * subtitle and button keys from the card's type. A click goes the same way, from the component to
 * the adapter, which dispatches the navigation.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, Injectable, input, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState } from '@tx-q7700/kit';
import { Go } from '../../../core/contract';
import type { DisturbedCard } from '../../contract';
import { OverviewCardComponent } from '../../overview/overview-card.component';

/**
 * The keys are in upper case because the lookup converts the card's type first. Partial makes the
 * compiler treat a missing entry as possible.
 */
const TEXTS: Readonly<Partial<Record<string, { subtitle: string; btn: string }>>> = {
  INVESTMENT: {
    subtitle: 'overview.ops-toggle.non-blocking-content.investment.subtitle',
    btn: 'overview.ops-toggle.non-blocking-content.investment.btn',
  },
  LIVING: {
    subtitle: 'overview.ops-toggle.non-blocking-content.living.subtitle',
    btn: 'overview.ops-toggle.non-blocking-content.living.btn',
  },
  SPENDING: {
    subtitle: 'overview.ops-toggle.non-blocking-content.spending.subtitle',
    btn: 'overview.ops-toggle.non-blocking-content.spending.btn',
  },
};

@Injectable()
export class OpsToggleCardAdapter {
  private readonly store = inject(Store);
  readonly card = signal<DisturbedCard | undefined>(undefined);
  readonly data = { title: '', hasContent: true, hasHeader: true, hasFooter: false };
  /**
   * A type such as 'living' finds LIVING. Without a card, or for a type that has no entry, this is
   * undefined and both keys below become empty strings.
   */
  private readonly texts = computed(() => TEXTS[this.card()?.type.toUpperCase() ?? '']);
  readonly nonBlockingContentSubtitle = computed(() => this.texts()?.subtitle ?? '');
  readonly nonBlockingContentBtn = computed(() => this.texts()?.btn ?? '');

  set({ card }: { card: DisturbedCard }): void {
    this.card.set(card);
  }

  cardClicked(): void {
    const link = this.card()?.opsToggle.link;
    // A notice without a link ignores the click.
    if (link) this.store.dispatch(Go.withUrl(link));
  }
}

/** Replaces a card whose feature has temporary problems or is closed. */
@Component({
  selector: 'tmq-ops-toggle-overview-card',
  imports: [KitButton, KitEmptyState, OverviewCardComponent, TranslatePipe],
  providers: [OpsToggleCardAdapter],
  templateUrl: './ops-toggle-overview-card.component.html',
  styles: `
    .header {
      padding: var(--kit-space-s) var(--kit-inset) 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OpsToggleOverviewCardComponent {
  /**
   * Provided by the component itself, so two notices don't share a card.
   */
  protected readonly adapter = inject(OpsToggleCardAdapter);
  readonly card = input.required<DisturbedCard>();

  constructor() {
    // A required input can't be read while the constructor runs. The effect runs later, and again
    // whenever the card changes.
    effect(() => this.adapter.set({ card: this.card() }));
  }

  cardClicked(): void {
    this.adapter.cardClicked();
  }
}
