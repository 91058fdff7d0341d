/*
 * Renders the get-started card as a picture card, and passes its events to an adapter of its own.
 * A press starts the tour, while hiding dismisses the card by its id.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Platform } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { DashboardCard } from '../../contract';
import { NewUserGetStartedCardAdapter } from './get-started-card.adapter';
import { PictureCardComponent } from './picture-card.component';

@Component({
  selector: 'tmq-new-user-get-started-overview-card',
  imports: [AsyncPipe, PictureCardComponent, TranslatePipe],
  providers: [NewUserGetStartedCardAdapter],
  template: `
    @if (adapter.vm$ | async; as vm) {
      <tmq-picture-card
        class="get-started-card"
        picture="new-user-tour-background"
        [data]="vm.data"
        [color]="vm.color"
        [text]="text | translate"
        [buttonText]="'overview.new-user-get-started-card.button' | translate"
        (cardClick)="cardClicked()"
        (hide)="dismissCard($event)"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewUserGetStartedOverviewCardComponent {
  protected readonly adapter = inject(NewUserGetStartedCardAdapter);
  readonly card = input.required<DashboardCard>();
  /**
   * Chosen once, when the card is created. Ionic reports hybrid when the page runs inside a native
   * app, so a browser gets the text for the web.
   */
  protected readonly text = inject(Platform).is('hybrid')
    ? 'overview.new-user-get-started-card.text-app'
    : 'overview.new-user-get-started-card.text-web';

  cardClicked(): void {
    // Can be left unawaited, because the adapter turns a failed opening into a store action
    // itself.
    void this.adapter.cardClicked();
  }

  dismissCard(event: Event): void {
    event.stopPropagation();
    this.adapter.cardDismissed(this.card().cardId);
  }
}
