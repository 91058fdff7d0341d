/*
 * Opens the welcome modal with the card's id and the loaded profile, and dismisses the card if the
 * result asks for it. The component has to supply the id before the first press, and its
 * subscription to the view model is what fills in the profile.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { tap } from 'rxjs';
import type { UserProfile } from '../../../core/contract';
import { OverviewAdapter } from '../../overview/overview.adapter';
import { greet } from './greeting';
import { WelcomeCardModalComponent, type WelcomeModalResult } from './welcome-card-modal.component';

@Injectable()
export class WelcomeCardAdapter {
  private readonly overlays = inject(Overlays);
  private readonly overviewAdapter = inject(OverviewAdapter);
  private readonly translate = inject(TranslateService);
  private cardId = '';
  private profile?: UserProfile;
  /**
   * The first greeting carries no profile, so a press before the name is loaded opens the modal
   * without one.
   */
  readonly vm$ = greet('welcome-card.title').pipe(tap(({ profile }) => (this.profile = profile)));

  updateCardId(cardId: string): void {
    this.cardId = cardId;
  }

  async cardClicked(): Promise<void> {
    this.overviewAdapter.trackUserAction('cx1_welcome_card_clicked');
    const result = await this.overlays.showModal<WelcomeModalResult>({
      component: WelcomeCardModalComponent,
      flavor: 'modal',
      size: 'large',
      customHeight: '800px',
      cssClass: 'welcome-modal',
      title: this.translate.instant('welcome-card.title'),
      componentProps: { cardId: this.cardId, profile: this.profile },
    }).closed;
    // The result may be missing, in which case the card stays.
    if (result?.shouldDismiss) this.cardDismissed(result.cardId);
  }

  cardDismissed(cardId: string): void {
    this.overviewAdapter.trackUserAction('cx1_welcome_card_dismissed');
    this.overviewAdapter.dismissCard(cardId);
  }
}
