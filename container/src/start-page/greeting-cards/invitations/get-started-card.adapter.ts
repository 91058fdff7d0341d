/*
 * Loads and opens the onboarding tour for the get-started card, and tracks presses and dismissals.
 * One flag spans loading and presenting, so presses in between are ignored.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { PressService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { openFromCardFailure } from '../../contract';
import { OverviewAdapter } from '../../overview/overview.adapter';
import { greet } from './greeting';

const TITLE = 'overview.new-user-get-started-card.title';

@Injectable()
export class NewUserGetStartedCardAdapter {
  private readonly overlays = inject(Overlays);
  private readonly overviewAdapter = inject(OverviewAdapter);
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);
  private isOpening = false;
  /**
   * The key is passed twice, so the title remains, without a name, if the profile can't be loaded.
   */
  readonly vm$ = greet(TITLE, TITLE);

  /** Opens the tour. The card stays afterwards, until the customer hides it. */
  async cardClicked(): Promise<void> {
    if (this.isOpening) return;
    // Set before the first await, so that a second press in the same moment already sees it.
    this.isOpening = true;
    this.overviewAdapter.trackUserAction('cx1_get_started_card_clicked');
    try {
      const onboarding = await this.presses.unlessCustomerLeft(import('../../onboarding'));
      // No module means that the customer has left meanwhile, so nothing opens. The finally block
      // still resets the flag.
      if (!onboarding) return;
      await this.overlays.showModal({
        component: onboarding.NewUserOnboardingTourGuideComponent,
        flavor: 'modal',
        size: 'large',
        cssClass: 'onboarding-modal',
      }).presented;
    } catch (error) {
      this.store.dispatch(openFromCardFailure({ error }));
    } finally {
      this.isOpening = false;
    }
  }

  cardDismissed(cardId: string): void {
    this.overviewAdapter.trackUserAction('cx1_get_started_card_dismissed');
    this.overviewAdapter.dismissCard(cardId);
  }
}
