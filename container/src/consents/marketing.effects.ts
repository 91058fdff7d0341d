/*
 * Turns the marketing actions into requests, and their results into further actions. A load ends
 * in `MarketingLoaded` or `MarketingLoadFailure`. An answer goes through `save`, which places it
 * as an order, tells the customer the result and ends in `MarketingSaved` or
 * `MarketingSaveFailure`. Both of these start a new load, so the store gets what the bank really
 * holds. During the login, a result can also open the start page.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { type Order, Orders } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { catchError, EMPTY, filter, map, mergeMap, type Observable, of, switchMap } from 'rxjs';
import {
  GetMarketing,
  GetMarketingPartners,
  getMarketingV2,
  type MarketingGroup,
  MarketingLoaded,
  MarketingLoadFailure,
  type MarketingRecord,
  MarketingSaved,
  MarketingSaveFailure,
  PermissionGroup,
  SaveMarketing,
  SaveMarketingPartners,
  WithdrawMarketing,
  WithdrawMarketingPartners,
} from './contract';
import { isOptionalLoginPage, limitOnOptionalLoginPage } from './login-consents';
import { navigateToUrl } from './navigate-to-url';
import { PermissionsService } from './permissions.service';

const START_PAGE = '/tmq/for-you';

/**
 * These are translation keys. `save` translates them when it shows the alert, so they follow the
 * language in use then.
 */
const SAVE_FAILED = {
  title: 'enrollment.permissions.marketing.error-on-save.title',
  buttonText: 'enrollment.permissions.marketing.error-on-save.buttonText',
};
const WITHDRAWAL_FAILED = {
  title: 'enrollment.permissions.marketing.error-on-save-rejection.title',
  buttonText: 'enrollment.permissions.marketing.error-on-save-rejection.buttonText',
};
const PARTNERS_FAILED = {
  title: 'enrollment.permissions.marketing-partners.error-on-save-rejection.title',
  buttonText: 'enrollment.permissions.marketing-partners.error-on-save-rejection.buttonText',
};

/** Loads and saves the consents to marketing, by the bank and by its partners. */
@Injectable()
export class MarketingEffects {
  private readonly actions$ = inject(Actions);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly permissions = inject(PermissionsService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  readonly getMarketing$ = createEffect(() =>
    this.actions$.pipe(
      // The customer's answer cancels the load, because the loaded record would be outdated.
      ofType(GetMarketing, SaveMarketing, WithdrawMarketing),
      switchMap(({ type }) =>
        type === GetMarketing.type
          ? load(
              PermissionGroup.MARKETING,
              this.permissions.getMarketingPermissions().pipe(limitOnOptionalLoginPage(this.router)),
            )
          : EMPTY,
      ),
    ),
  );

  /**
   * An answer cancels the load here, too, and the reload after it brings the new record. Unlike
   * the load above, this one has no time limit on the login pages.
   */
  readonly getMarketingPartners$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetMarketingPartners, SaveMarketingPartners, WithdrawMarketingPartners),
      switchMap(({ type }) =>
        type === GetMarketingPartners.type
          ? load(PermissionGroup.MARKETING_PARTNERS, this.permissions.getMarketingPartnersPermissions())
          : EMPTY,
      ),
    ),
  );

  /**
   * `mergeMap` lets answers that overlap all report their result. With `switchMap` a second answer
   * would drop the result of the first, although its request had already been sent. Old and new
   * questions are joined, because `save` takes a single list.
   */
  readonly saveMarketing$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SaveMarketing, WithdrawMarketing),
      mergeMap((action) =>
        action.type === SaveMarketing.type
          ? this.save(PermissionGroup.MARKETING, action, [...action.permissions, ...action.permissionsV2])
          : this.save(PermissionGroup.MARKETING, action),
      ),
    ),
  );

  /**
   * Leaving out the third argument is what makes `save` withdraw the consent. An empty list is
   * truthy and would still be sent as an update.
   */
  readonly saveMarketingPartners$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SaveMarketingPartners, WithdrawMarketingPartners),
      mergeMap((action) =>
        action.type === SaveMarketingPartners.type
          ? this.save(PermissionGroup.MARKETING_PARTNERS, action, action.permissionsV2)
          : this.save(PermissionGroup.MARKETING_PARTNERS, action),
      ),
    ),
  );

  readonly showWhatHolds$ = createEffect(() =>
    this.actions$.pipe(
      // Reload after a failure, too, because the bank may have saved the answer.
      ofType(MarketingSaved, MarketingSaveFailure),
      map(({ group }) => (group === PermissionGroup.MARKETING ? GetMarketing() : GetMarketingPartners())),
    ),
  );

  /**
   * The address is read when the result arrives, not when the customer answers. If he has left the
   * login by then, he stays where he is.
   */
  readonly leadOn$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MarketingSaved),
      filter(({ redirectOnSuccess }) => redirectOnSuccess && this.router.url.startsWith('/login/')),
      map(() => navigateToUrl(START_PAGE, true)),
    ),
  );

  /** Opens the app if the customer's marketing consent can't be loaded or saved. */
  readonly enterWithoutMarketing$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MarketingLoadFailure, MarketingSaveFailure),
      filter(({ group }) => group === PermissionGroup.MARKETING && isOptionalLoginPage(this.router)),
      // A failed reload leaves the questions on the page, and the customer can still answer them.
      filter(({ type }) => type === MarketingSaveFailure.type || !this.store.selectSignal(getMarketingV2)()),
      map(() => navigateToUrl(START_PAGE, true)),
    ),
  );

  /** Saves the answers. Without `answers` the whole consent is withdrawn. */
  private async save(
    group: MarketingGroup,
    { redirectOnSuccess }: { redirectOnSuccess: boolean },
    answers?: Parameters<PermissionsService['persistPermissionsUpdate']>[1],
  ): Promise<Action> {
    const name = this.translate.instant(`permission.order.${group}`) as string;
    const order: Order = { name, about: `consent ${group}`, change: answers ?? 'none' };
    // On the cookie and marketing pages of the login the request fails if nothing arrives within
    // 10,000 ms. That failure comes back in the outcome like others, and the login can go on.
    const { outcome, error, wasShownElsewhere } = await this.orders.place(order, ({ send }) =>
      send(
        (answers
          ? this.permissions.persistPermissionsUpdate(group, answers)
          : this.permissions.withdrawPermissionsByPermissionGroup(group)
        ).pipe(limitOnOptionalLoginPage(this.router)),
      ),
    );
    const isWithdrawal = !answers;
    if (outcome === 'done') {
      // No toast if the customer is about to be led on, or if the result was already shown
      // elsewhere.
      if (!redirectOnSuccess && !wasShownElsewhere)
        this.overlays.showToast({
          message: this.translate.instant(isWithdrawal ? 'permission.consent-deleted' : 'permission.consent-saved'),
          messageType: 'success',
        });
      return MarketingSaved({ group, redirectOnSuccess });
    }
    if (!wasShownElsewhere) {
      // The partners have one pair of texts for both cases. For the bank's own marketing, a failed
      // withdrawal reads differently from a failed save.
      const texts = group === 'marketing-partners' ? PARTNERS_FAILED : isWithdrawal ? WITHDRAWAL_FAILED : SAVE_FAILED;
      // Read before the failure action is returned, because that action can open the start page
      // and change the address. On an optional page the title names the failure and a message is
      // added. Elsewhere only 'refused' gets that title, and another outcome, such as 'unknown',
      // says that the answer is unknown.
      const goesOn = isOptionalLoginPage(this.router);
      // Not awaited, so that the reload doesn't have to wait until the customer closes the alert.
      void this.overlays.showAlert({
        title: this.translate.instant(
          goesOn || outcome === 'refused' ? texts.title : 'enrollment.permissions.answer-unknown',
        ),
        message: goesOn ? this.translate.instant('enrollment.permissions.answer-later') : undefined,
        okBtn: this.translate.instant(texts.buttonText),
      });
    }
    return MarketingSaveFailure({ group, isWithdrawal, isUnknown: outcome === 'unknown', error });
  }
}

/**
 * The error becomes an action inside the inner stream. It never reaches the effect's own stream,
 * which goes on listening for the next load.
 */
const load = (group: MarketingGroup, record$: Observable<MarketingRecord>): Observable<Action> =>
  record$.pipe(
    map((record) => MarketingLoaded({ group, record })),
    catchError((error: unknown) => of(MarketingLoadFailure({ group, error }))),
  );
