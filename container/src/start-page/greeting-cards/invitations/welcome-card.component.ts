/*
 * Renders the welcome card as a picture card and connects it to its adapter. A press opens the
 * welcome modal, and hiding dismisses the card directly, without the modal.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { DashboardCard } from '../../contract';
import { PictureCardComponent } from './picture-card.component';
import { WelcomeCardAdapter } from './welcome-card.adapter';

@Component({
  selector: 'tmq-welcome-overview-card',
  imports: [AsyncPipe, PictureCardComponent, TranslatePipe],
  providers: [WelcomeCardAdapter],
  template: `
    @if (adapter.vm$ | async; as vm) {
      <tmq-picture-card
        picture="welcome-background"
        [data]="vm.data"
        [color]="vm.color"
        [text]="'overview.welcome-card.text' | translate"
        [buttonText]="'overview.welcome-card.button' | translate"
        (cardClick)="cardClicked()"
        (hide)="dismissCard($event)"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WelcomeOverviewCardComponent implements OnInit {
  protected readonly adapter = inject(WelcomeCardAdapter);
  readonly card = input.required<DashboardCard>();

  ngOnInit(): void {
    // Done here and not in the constructor, because a required input has no value before
    // initialization. The id is copied once, so the modal keeps using the first one.
    this.adapter.updateCardId(this.card().cardId);
  }

  cardClicked(): void {
    void this.adapter.cardClicked();
  }

  dismissCard(event: Event): void {
    // Keeps the click from also opening the welcome modal.
    event.stopPropagation();
    this.adapter.cardDismissed(this.card().cardId);
  }
}
