/*
 * Turns actions of the wealth state into work outside the reducer: navigation, toasts and requests
 * for single items. News about an added or updated item carries only its id, so the item is loaded
 * first and then handed to the reducer in a success action. News about a removed item carries the
 * item itself, so a toast is enough. Loading watches the open view and later news, so that an
 * outdated answer is dropped.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { Overlays } from '@tx-q7700/kit';
import { catchError, filter, map, mergeMap, type Observable, of, takeUntil, tap } from 'rxjs';
import { WealthItemDisplayUtil } from '../base/wealth-item-display.util';
import { selectWealthState, type WealthItem, WealthStateActions } from '../contract';
import { CategoryTitleService } from './category-title.service';
import { WealthBffService } from './wealth-bff.service';
import { WealthMessageUtil } from './wealth-message.util';

const { addWealthItem, updateWealthItem, removeWealthItem } = WealthStateActions;

/** Opens pages of other applications, shows warnings, and handles the changes of other users. */
@Injectable()
export class WealthStateEffects {
  private readonly actions$ = inject(Actions);
  private readonly gateway = inject(WealthBffService);
  private readonly props = inject(STATIC_MODULE_PROPS);
  private readonly router = inject(Router);
  private readonly titles = inject(CategoryTitleService);
  private readonly translate = inject(TranslateService);
  private readonly overlays = inject(Overlays);
  private readonly state = inject(Store).selectSignal(selectWealthState);

  /**
   * Success is dispatched even if `navigateToId` isn't provided, because the optional call then
   * does nothing.
   */
  readonly navigate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(WealthStateActions.navigation),
      tap(({ url, publicId, refNr, defaultBackHref }) =>
        this.props.navigateToId?.(url, { publicId, refNr, defaultBackHref }),
      ),
      map(() => WealthStateActions.navigationSuccess()),
    ),
  );

  /**
   * `dispatch: false` is essential: the stream emits the action it received, and dispatching that
   * again would show toasts in an endless loop.
   */
  readonly warn$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(WealthStateActions.genericFailedWithToast),
        tap(({ messageKey }) =>
          WealthMessageUtil.showGenericToast(messageKey, 'warning', this.translate, this.overlays),
        ),
      ),
    { dispatch: false },
  );

  readonly showRemovedItem$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(removeWealthItem),
        tap(({ wealthItem }) => this.showChange('wealth.my-finances.async-notifications.delete', wealthItem)),
      ),
    { dispatch: false },
  );

  /**
   * `mergeMap` lets several items load side by side. The error is caught in the inner stream, so
   * that one failed request doesn't end the effect for later actions. If `fetch` completes empty,
   * neither success nor failure is dispatched.
   */
  readonly fetchCreatedItem$ = createEffect(() =>
    this.actions$.pipe(
      ofType(addWealthItem),
      mergeMap(({ createdItemId }) =>
        this.fetch(createdItemId).pipe(
          tap((item) => this.showChange('wealth.my-finances.async-notifications.create', item)),
          map((createdItem) => WealthStateActions.addWealthItemSuccess({ createdItem })),
          catchError(() => of(WealthStateActions.addWealthItemFailed())),
        ),
      ),
    ),
  );

  readonly fetchUpdatedItem$ = createEffect(() =>
    this.actions$.pipe(
      ofType(updateWealthItem),
      mergeMap(({ updatedItemId }) =>
        this.fetch(updatedItemId).pipe(
          tap((item) => this.showChange('wealth.my-finances.async-notifications.update', item)),
          map((updatedItem) => WealthStateActions.updateWealthItemSuccess({ updatedItem })),
          catchError(() => of(WealthStateActions.updateWealthItemFailed())),
        ),
      ),
    ),
  );

  /** Loads an item. Completes without it if the item changes again meanwhile, or if another view is opened. */
  private fetch(id: string): Observable<WealthItem> {
    // Remembered when the request starts. If view A was open then and B is open when the answer
    // arrives, the item is dropped instead of being added to the items of B.
    const { viewId } = this.state();
    // The three actions keep the id in different properties. The action that started this request
    // doesn't end it, because `actions$` doesn't replay earlier actions.
    const news$ = this.actions$.pipe(
      ofType(addWealthItem, updateWealthItem, removeWealthItem),
      filter(
        (news) =>
          id ===
          ('wealthItem' in news
            ? news.wealthItem.id
            : 'createdItemId' in news
              ? news.createdItemId
              : news.updatedItemId),
      ),
    );
    // If an item is updated again while it loads, the newer request delivers it. If it is removed
    // meanwhile, a late answer can't bring it back.
    return this.gateway.getWealthItem(id).pipe(
      takeUntil(news$),
      filter(() => this.state().viewId === viewId),
    );
  }

  /** Shows a toast, but only while the overview is open. */
  private showChange(event: string, item: WealthItem): void {
    if (this.router.url !== '/') return;
    const text = this.translate.instant(event, {
      itemCategory: this.titles.getCategoryTitle(item.category).toLowerCase(),
      itemDescription: WealthItemDisplayUtil.getDescription(item),
    }) as string;
    // The text is already translated. By default, ngx-translate returns a key that it doesn't know
    // unchanged.
    WealthMessageUtil.showGenericToast(text, 'success', this.translate, this.overlays);
  }
}
