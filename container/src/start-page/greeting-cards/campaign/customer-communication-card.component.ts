/*
 * Connects the campaign card on the overview with its adapter, which holds the state and does the
 * work. The component provides the adapter itself, so each card has its own, which goes when the
 * card goes. Loading is left to loadInView, and until it ends the card keeps its space.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { KitButton, KitIcon, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import type { DashboardCard } from '../../contract';
import { OverviewCardComponent } from '../../overview/overview-card.component';
import { HideButtonComponent } from '../hide-button.component';
import { CampaignCardAdapter } from './campaign-card.adapter';

/** Shows a short message of the bank. Takes no space if there is none. */
@Component({
  selector: 'tmq-customer-communication-overview-card',
  imports: [HideButtonComponent, KitButton, KitIcon, KitPlaceholder, OverviewCardComponent],
  providers: [CampaignCardAdapter],
  host: { '[hidden]': '!vm() && !adapter.isLoading()' },
  templateUrl: './customer-communication-card.component.html',
  styleUrl: './customer-communication-card.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomerCommunicationOverviewCardComponent {
  protected readonly adapter = inject(CampaignCardAdapter);
  readonly card = input.required<DashboardCard>();
  /**
   * Undefined until the adapter has a campaign, which alone doesn't hide the card: isLoading must
   * be false too.
   */
  protected readonly vm = toSignal(this.adapter.vm$);

  constructor() {
    loadInView(() => void this.adapter.load());
  }

  cardClicked(): void {
    void this.adapter.cardClicked();
  }

  dismissCard(event: Event): void {
    // Keeps the press from reaching the elements around the button, where it could also count as a
    // click on the card.
    event.stopPropagation();
    this.adapter.cardDismissed(this.card().cardId);
  }
}
