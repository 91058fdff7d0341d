import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { tabStorage } from '@tx-q7700/corvelle-sdk';
import { tap } from 'rxjs';
import { PermissionsService, TERMS_AND_CONDITIONS_KEY } from '../consents';
import { PermissionGroup } from '../consents/contract';
import { EarlyAnswers } from '../core';
import { OAuthActions } from '../session/contract';
import { type DashboardCard, OverviewCardType } from './contract';
import { AccountListHttpService } from './account-list/account-list-http.service';
import { DashboardCardsService } from './dashboard/dashboard-cards.service';
import { ContextEnum } from './greeting-cards/campaign/campaign';
import { CustomerCommunicationService } from './greeting-cards/campaign/customer-communication.service';

/**
 * Requests what the first page needs as soon as there is a session. Without this, the customer would wait for one answer
 * after the other: each guard asks the bank, and the page opens only after the last one.
 */
@Injectable()
export class FirstRequestsEffects {
  private readonly accounts = inject(AccountListHttpService);
  private readonly actions$ = inject(Actions);
  private readonly campaigns = inject(CustomerCommunicationService);
  private readonly cards = inject(DashboardCardsService);
  private readonly early = inject(EarlyAnswers);
  private readonly permissions = inject(PermissionsService);
  private readonly router = inject(Router);

  readonly send$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OAuthActions.authenticatedRouteInit),
        tap(() => this.early.ask(...this.forEachPage(), ...(this.opensOverview() ? this.forOverview() : []))),
      ),
    { dispatch: false },
  );

  private forEachPage() {
    const hasAcceptedTerms = tabStorage.getItem(TERMS_AND_CONDITIONS_KEY) !== null;
    return hasAcceptedTerms ? [] : [this.permissions.checkIfPermissionsRequired(PermissionGroup.TERMS_AND_CONDITIONS)];
  }

  private forOverview() {
    // The accounts move if the card above them turns out to be empty, so its content is requested at once.
    const cards$ = this.cards.getCardConfig().pipe(
      tap((config) => {
        if (config?.cards.some(showsCampaign)) this.early.ask(this.campaigns.getCampaigns(ContextEnum.FORSIDE));
      }),
    );
    return [this.accounts.fetchAccountList(), cards$];
  }

  private opensOverview(): boolean {
    const url = this.router.currentNavigation()?.finalUrl?.toString() ?? '';
    return /^\/tmq(\/for-you)?$/.test(url);
  }
}

const showsCampaign = ({ type, available, visible }: DashboardCard) =>
  type === OverviewCardType.CUSTOMER_COMMUNICATION && available && visible;
