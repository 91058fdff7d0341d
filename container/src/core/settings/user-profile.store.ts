/*
 * Connects the profile service with the store. Actions start the request for the full profile or
 * the lookup of the cached one, and the results come back as actions that fill two separate
 * states. Clearing the cached profile empties its state and the storage through one action.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { createReducer, on } from '@ngrx/store';
import { catchError, map, mergeMap, of, switchMap, tap } from 'rxjs';
import {
  CustomerProfileActions,
  GetUserProfile,
  GetUserProfileFailure,
  GetUserProfileSuccess,
  type UserProfile,
} from './contract';
import { PROFILE_CACHE_KEY, UserProfilesService } from './user-profiles.service';

export const userProfileReducer = createReducer<UserProfile | null>(
  null,
  on(GetUserProfileSuccess, (_, { profile }) => profile),
);

/**
 * A lookup without a result is stored as null, just like the state after clearing.
 */
export const cachedProfileReducer = createReducer<Partial<UserProfile> | null>(
  null,
  on(CustomerProfileActions.cachedProfileLoaded, (_, { cachedProfile }) => cachedProfile ?? null),
  on(CustomerProfileActions.clearCachedProfile, () => null),
);

@Injectable()
export class UserProfileEffects {
  private readonly actions$ = inject(Actions);
  private readonly profiles = inject(UserProfilesService);

  /**
   * mergeMap doesn't cancel, so overlapping actions each get their own result, even where the
   * service joins them into one request.
   */
  readonly getUserProfile$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetUserProfile),
      mergeMap(() =>
        this.profiles.getUserProfile().pipe(
          map((profile) => GetUserProfileSuccess({ profile })),
          catchError((error: unknown) => of(GetUserProfileFailure({ error }))),
        ),
      ),
    ),
  );

  /**
   * A failed lookup counts as no profile, so there is no failure action. A newer action cancels
   * the lookup before it.
   */
  readonly getCachedProfile$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CustomerProfileActions.getCachedProfile),
      switchMap(({ useCacheOnly }) => this.profiles.getUserName(useCacheOnly).pipe(catchError(() => of(undefined)))),
      map((cachedProfile) => CustomerProfileActions.cachedProfileLoaded({ cachedProfile })),
    ),
  );

  /**
   * With dispatch left on, the effect would send the same action again, without end.
   */
  readonly clearCachedProfile$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(CustomerProfileActions.clearCachedProfile),
        tap(() => this.profiles.clearCache(PROFILE_CACHE_KEY)),
      ),
    { dispatch: false },
  );
}
