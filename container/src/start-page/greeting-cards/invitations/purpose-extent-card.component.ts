/*
 * Invites the customer to answer the bank's questions, and withdraws the card once they are
 * completed. A press loads the questions API and the customer's profile together, opens the
 * questions with the customer's id, and waits for the result. One subject blocks further presses
 * during that time and also feeds the view model. Failures go to the store, and the card can then
 * be pressed again.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Injectable, input, type OnInit } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, PressService } from '@tx-q7700/corvelle-sdk';
import { PURPOSE_AND_EXTENT_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitAvatar, KitIcon } from '@tx-q7700/kit';
import { BehaviorSubject, firstValueFrom, map } from 'rxjs';
import { DashboardActions, type DashboardCard, openFromCardFailure, OverviewCardType } from '../../contract';
import { OverviewAdapter } from '../../overview/overview.adapter';
import { OverviewCardComponent } from '../../overview/overview-card.component';

/**
 * Marks this card type as unavailable. It is dispatched after completed answers, and not when the
 * customer merely closes the questions.
 */
const NOTHING_TO_ASK = { cardType: OverviewCardType.PURPOSE_AND_EXTENT, available: false };

@Injectable()
export class PurposeExtentCardAdapter {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly overviewAdapter = inject(OverviewAdapter);
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);
  /** True while the questions are open or loading. */
  private readonly disabled = new BehaviorSubject(false);

  /**
   * The subject has a value from the start, so the card is rendered at once. The title is empty
   * because the content template brings its own heading.
   */
  readonly vm$ = this.disabled.pipe(
    map((disabled) => ({ data: { title: '', hasContent: true, hasHeader: false, hasFooter: false }, disabled })),
  );

  trackCardShown(eventType: string): void {
    this.overviewAdapter.trackUserAction(eventType);
  }

  async cardClicked(): Promise<void> {
    if (this.disabled.value) return;
    // Set before anything is awaited, so that a quick second press returns above and is not
    // tracked either.
    this.disabled.next(true);
    this.overviewAdapter.trackUserAction('cx1_purpose_and_extent_card_clicked');
    try {
      // Takes the first profile and unsubscribes. It rejects if the stream fails, or ends without
      // a value, and the catch block then reports it.
      const profile = firstValueFrom(this.overviewAdapter.profile$);
      const loading = Promise.all([this.apis.getApi(PURPOSE_AND_EXTENT_API), profile]);
      // If the customer has left, the empty array leaves both names undefined. The optional call
      // below then skips its arguments as well, so customer is not read, and the result is
      // undefined.
      const [questions, customer] = (await this.presses.unlessCustomerLeft(loading)) ?? [];
      const result = await questions?.openModal(customer!.userPersonalId);
      // Removes the card, because the bank now has the answers.
      if (result === 'completed') this.store.dispatch(DashboardActions.updateAvailability(NOTHING_TO_ASK));
    } catch (error) {
      this.store.dispatch(openFromCardFailure({ error }));
    } finally {
      // Runs after success, failure and leaving alike. Without it, one failure would block the
      // card for as long as it is shown.
      this.disabled.next(false);
    }
  }
}

/** Asks the customer to say again how he uses the bank. */
@Component({
  selector: 'tmq-purpose-extent-overview-card',
  imports: [AsyncPipe, KitAvatar, KitIcon, OverviewCardComponent, TranslatePipe],
  providers: [PurposeExtentCardAdapter],
  template: `
    @if (adapter.vm$ | async; as vm) {
      <tmq-overview-card [data]="vm.data" [contentTemplate]="content" (cardClick)="adapter.cardClicked()" />
    }
    <ng-template #content>
      <div class="content">
        <kit-avatar size="md" overlay><kit-icon customName="update_info" size="md" /></kit-avatar>
        <h2 class="kit-bold">{{ 'purpose-extent.title' | translate }}</h2>
        <p class="kit-text-xs kit-muted">{{ 'purpose-extent.text' | translate }}</p>
      </div>
    </ng-template>
  `,
  styles: `
    :host {
      --overview-card-padding-bottom: 0;
    }
    .content {
      display: grid;
      grid-template-columns: minmax(60px, auto) minmax(0, 1fr);
      align-items: center;
    }
    kit-avatar {
      grid-row: span 2;
      margin-inline-end: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurposeExtentOverviewCardComponent implements OnInit {
  protected readonly adapter = inject(PurposeExtentCardAdapter);
  readonly card = input<DashboardCard>();

  ngOnInit(): void {
    // Runs once per created card, so later renderings don't track it again.
    this.adapter.trackCardShown('cx1_purpose_and_extent_card_shown');
  }
}
