/*
 * Loads the customer's preferences and accounts, shows them as settings and saves each change on
 * its own. The setting components send their changes into `saveSetting$`, which applies them to
 * the page at once and then sends them to the bank; a failed save brings the former value back.
 * `preferences` is what the page shows and `kept` what the bank has confirmed, so the two differ
 * while a save is running. Closing the modal stops new changes, but `onClose` waits for the
 * running saves.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import { KitLoading, KitTitle, ModalRef } from '@tx-q7700/kit';
import { catchError, EMPTY, finalize, forkJoin, mergeMap, Subject, tap } from 'rxjs';
import type { InvestmentPreferences, PreferenceItem } from '../contract';
import { ToastHelperService } from '../shell';
import { SettingsService } from '../gateway';
import { FailedLoadingComponent } from '../kit';
import { type CustodyAccount, CustodyAccountsService } from '../gateway';
import {
  overviewOrderOf,
  ownAccountsOf,
  type PowerOfAttorneySettings,
  powerOfAttorneyOf,
  sortingOf,
} from './overview-settings';
import { SettingsOverviewOrderComponent } from './settings-overview-order.component';
import { SettingsPowerOfAttorneyComponent } from './settings-power-of-attorney.component';
import { SettingsSortingComponent } from './settings-sorting.component';

/** The settings of the investment overview. Each change is saved at once. */
@Component({
  selector: 'cx3-overview-settings-modal',
  imports: [
    FailedLoadingComponent,
    KitLoading,
    KitTitle,
    SettingsOverviewOrderComponent,
    SettingsPowerOfAttorneyComponent,
    SettingsSortingComponent,
    TranslatePipe,
  ],
  template: `
    <kit-title>{{ 'investment.settings.title' | translate }}</kit-title>
    <cx3-spinner-wrapper shape="rows" [loading]="loading$()">
      @if (settings(); as settings) {
        <div class="kit-stack">
          <cx3-settings-overview-order [items]="settings.overviewOrder" (settingChanged)="saveSetting$.next($event)" />
          <hr class="kit-divider" />
          <cx3-settings-sorting [settings]="settings.sorting" (settingChanged)="saveSetting$.next($event)" />
          @if (hasPowerOfAttorneyAccounts()) {
            <cx3-settings-power-of-attorney
              [settings]="settings.powerOfAttorney"
              (settingChanged)="saveSetting$.next($event)"
            />
          }
        </div>
      } @else {
        <cx3-investment-failed-loading (retry)="load()" />
      }
    </cx3-spinner-wrapper>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverviewSettingsModalComponent {
  private readonly lifetime = inject(DestroyRef);
  private readonly modal = inject(ModalRef);
  private readonly preferencesOfBank = inject(SettingsService);
  private readonly accountsOfBank = inject(CustodyAccountsService);
  private readonly toasts = inject(ToastHelperService);

  /**
   * Called after the modal has closed and all changes have been saved. `hasChanged` is true if the overview may have
   * changed.
   */
  readonly onClose = input<(hasChanged: boolean) => void>();

  protected readonly loading$ = signal(true);
  /**
   * Undefined until a load has succeeded. Once loading is over, undefined means that the failed
   * state with its retry is shown.
   */
  private readonly preferences = signal<InvestmentPreferences | undefined>(undefined);
  /** The settings that the bank has stored. */
  private kept: InvestmentPreferences = {};
  private readonly custodyAccounts = signal<readonly CustodyAccount[]>([]);
  private readonly accountsOfOthers = signal<PowerOfAttorneySettings>({ custodyAccounts: [], poolAccounts: [] });

  /**
   * One account of either kind is enough for the section to appear.
   */
  protected readonly hasPowerOfAttorneyAccounts = computed(
    () => this.accountsOfOthers().custodyAccounts.length + this.accountsOfOthers().poolAccounts.length > 0,
  );
  /**
   * Derived anew whenever the preferences or the accounts change, so a value that is reset gets to
   * the components without further steps.
   */
  protected readonly settings = computed(() => {
    const preferences = this.preferences();
    if (!preferences) return undefined;
    const powerOfAttorney = powerOfAttorneyOf(preferences, this.accountsOfOthers());
    // Other people's accounts that are shown as own are sorted together with the customer's, so
    // switching one on also passes it to the sorting.
    const shownAsOwn = powerOfAttorney.custodyAccounts.filter(({ showAsOwn }) => showAsOwn);
    return {
      overviewOrder: overviewOrderOf(preferences),
      sorting: sortingOf(preferences, [...this.custodyAccounts(), ...shownAsOwn]),
      powerOfAttorney,
    };
  });

  protected readonly saveSetting$ = new Subject<PreferenceItem>();

  /**
   * `mergeMap` lets saves run side by side: a new change neither waits for an earlier one nor
   * cancels it. With `switchMap`, a quick second change would drop the first.
   */
  constructor() {
    // Goes from false to true at most once, since a single change is enough to make the overview
    // outdated.
    let hasChanged = false;
    this.load();
    // Has no `takeUntil`: changes must be saved even if the modal has closed.
    this.saveSetting$
      .pipe(
        tap(({ key, value }) => this.preferences.update((preferences) => ({ ...preferences, [key]: value }))),
        mergeMap(({ key, value }) =>
          this.preferencesOfBank.saveSettings({ [key]: value }).pipe(
            tap(() => {
              // Moves on only after a successful answer, because a later failure goes back to this
              // value.
              this.kept[key] = value;
              hasChanged = true;
            }),
            catchError((error: unknown) => {
              // If the answer was lost, the bank may have saved the change.
              hasChanged ||= !isRefused(error);
              this.preferencesOfBank.takeBack({ [key]: value });
              // Resets the key only if the failed value is still the one shown. If the customer
              // picks B and then C, and B fails while C is being saved, C stays on the page.
              this.preferences.update((shown) =>
                shown?.[key] === value ? { ...shown, [key]: this.kept[key] } : shown,
              );
              // The error is caught within the stream of this one save, and `EMPTY` ends just
              // that. Caught further out, the first failure would end the saving of all later
              // changes.
              this.toasts.showToast('investment.settings.save-failed');
              return EMPTY;
            }),
          ),
        ),
      )
      .subscribe({ complete: () => this.onClose()?.(hasChanged) });
    // After this the subject takes no more changes, but the merged stream completes only when its
    // last running save has ended, and that calls `onClose`. With no save running, it is called
    // right away.
    void this.modal.closed.then(() => this.saveSetting$.complete());
  }
  /**
   * Runs once on creation and again for each retry.
   */
  protected load(): void {
    this.loading$.set(true);
    // Emits once, when all three requests have completed. The first error ends the others too, so
    // the page is not built from half the data. Unlike the saves, loading stops when the modal is
    // destroyed.
    forkJoin([
      this.preferencesOfBank.getSettings(),
      this.accountsOfBank.getOverview(),
      this.accountsOfBank.getPowersOfAttorney(),
    ])
      .pipe(
        finalize(() => this.loading$.set(false)),
        takeUntilDestroyed(this.lifetime),
      )
      .subscribe({
        next: ([preferences, { data: overview }, { data: others }]) => {
          // A copy, because saves write to `kept` key by key, and that must not alter the object
          // held in the `preferences` signal.
          this.kept = { ...preferences };
          // The data may be missing. The pages themselves show the bank's message about it.
          this.custodyAccounts.set(overview ? ownAccountsOf(overview) : []);
          // The holdings and the lists in them may be missing or null. Each falls back to an empty
          // list, so the lengths can be read without a check.
          const holdings = others?.holdings ?? [];
          this.accountsOfOthers.set({
            custodyAccounts: holdings.flatMap(({ custodyAccounts }) => custodyAccounts ?? []),
            poolAccounts: holdings.flatMap(({ poolAccounts }) => poolAccounts ?? []),
          });
          this.preferences.set(preferences);
        },
        // The modal shows the error itself.
        error: () => {},
      });
  }
}
