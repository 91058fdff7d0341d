/*
 * Shows the invitation to use Apple Pay, and opens the modal for it when the card is pressed. The
 * component renders one fixed view model from its adapter and passes presses on to it. The adapter
 * tracks each press first, and then either navigates to the modal or dismisses the card. The
 * component provides the adapter itself, so each card has its own.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Injectable, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { BankNumber } from '@tx-q7700/config';
import { Overlays } from '@tx-q7700/kit';
import { of } from 'rxjs';
import { ENVIRONMENT } from '../../../core/contract';
import type { DashboardCard } from '../../contract';
import { OverviewAdapter } from '../../overview/overview.adapter';
import { OverviewCardComponent } from '../../overview/overview-card.component';
import { HideButtonComponent } from '../hide-button.component';

/** For this bank, the text doesn't name the cards after the bank, because its customers know them by another name. */
const BANK_WITHOUT_NAMED_CARDS = BankNumber.FENHAVEN;

@Injectable()
export class ApplePayCardAdapter {
  private readonly bank = inject(ENVIRONMENT).bank;
  private readonly overlays = inject(Overlays);
  private readonly overviewAdapter = inject(OverviewAdapter);
  private readonly translate = inject(TranslateService);

  /**
   * Emits once, synchronously, so the card is there on the first render. The texts are translated
   * when the adapter is created, so a later change of language doesn't reach a card that is
   * already shown.
   */
  readonly vm$ = of({
    data: {
      title: this.translate.instant('overview.apple-pay-card.title') as string,
      hasHeader: true,
      hasContent: true,
      hasFooter: false,
      hasPadding: false,
    },
    content: this.translate.instant(
      this.bank.bankNumber === BANK_WITHOUT_NAMED_CARDS
        ? 'overview.apple-pay-card.content-no-bank'
        : 'overview.apple-pay-card.content',
      { bankName: this.bank.name },
    ) as string,
  });

  cardClicked(): void {
    this.overviewAdapter.trackUserAction('cx1_apple_pay_card_clicked');
    // Not awaited: the card does nothing after the modal, so pressing it leaves the card on the
    // page.
    void this.overlays.navigateToModal('/tmq/micro/cards/showapplepaymodal');
  }

  cardDismissed(cardId: string): void {
    this.overviewAdapter.trackUserAction('cx1_apple_pay_card_dismissed');
    this.overviewAdapter.dismissCard(cardId);
  }
}

@Component({
  selector: 'tmq-apple-pay-overview-card',
  imports: [AsyncPipe, HideButtonComponent, OverviewCardComponent],
  providers: [ApplePayCardAdapter],
  template: `
    @if (adapter.vm$ | async; as vm) {
      <tmq-overview-card
        [data]="vm.data"
        [headerTemplate]="header"
        [contentTemplate]="content"
        (cardClick)="adapter.cardClicked()"
      />
      <ng-template #header>
        <div class="header">
          <h2>{{ vm.data.title }}</h2>
          <tmq-hide-button (hide)="dismissCard($event)" />
        </div>
      </ng-template>
      <ng-template #content>
        <p class="kit-muted">{{ vm.content }}</p>
      </ng-template>
    }
  `,
  styles: `
    .header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--kit-space-xs);
      padding: var(--kit-space-xs) var(--kit-space-xs) 0 var(--kit-inset);
    }
    p {
      padding: 0 var(--kit-inset) var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ApplePayOverviewCardComponent {
  protected readonly adapter = inject(ApplePayCardAdapter);
  readonly card = input.required<DashboardCard>();

  dismissCard(event: Event): void {
    // Must happen in this handler, while the click is still on its way up. Otherwise hiding the
    // card would also open the modal.
    event.stopPropagation();
    this.adapter.cardDismissed(this.card().cardId);
  }
}
