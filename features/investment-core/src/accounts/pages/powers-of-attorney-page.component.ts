import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitEmptyState,
  KitFailed,
  KitIcon,
  KitPage,
  KitPageHeader,
  KitPlaceholder,
  Overlays,
  type RefreshEvent,
} from '@tx-q7700/kit';
import { finalize, type Subscription, take } from 'rxjs';
import { InvestmentPreferenceKey as Keys, type PreferenceValue } from '../../contract';
import {
  alertOnNewMessage,
  FadeAnimationDirective,
  InvestmentModalsService,
  NavigationService,
  SettingsService,
  TrackTag,
} from '../../core';
import { FormatAmountPipe } from '../../kit';
import {
  type AccountGroup,
  type CustodyAccount,
  CustodyAccountsService,
  type DataAnswer,
  type ListItemViewMode,
  type PoolAccount,
  type PowersOfAttorneyData,
} from '../../shared';
import { AccountsGroupingComponent } from '../grouping';
import { AccountActionsService } from './account-actions.service';

/** The accounts of others that the customer looks after. */
@Component({
  selector: 'cx3-powers-of-attorney-page',
  imports: [
    AccountsGroupingComponent,
    FadeAnimationDirective,
    FormatAmountPipe,
    FormatNumberPipe,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitIcon,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    TranslatePipe,
  ],
  templateUrl: './powers-of-attorney-page.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PowersOfAttorneyPageComponent {
  private readonly accounts = inject(CustodyAccountsService);
  private readonly lifetime = inject(DestroyRef);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly overlays = inject(Overlays);
  private readonly settings = inject(SettingsService);
  private readonly translate = inject(TranslateService);
  protected readonly actions = inject(AccountActionsService);
  private request?: Subscription;

  protected readonly isLoading$ = signal(false);
  protected readonly data$ = signal<PowersOfAttorneyData | undefined>(undefined);
  protected readonly pageHeaderData$ = computed(() => {
    const data = this.data$();
    if (this.isLoading$() || !data) return undefined;
    const { marketValue, cashValue } = data.total;
    return { value: marketValue?.amount ?? 0, valueUnit: marketValue?.currencyCode ?? '', subtitle1: cashValue };
  });
  /** As chosen here, else as on the overview. */
  protected readonly viewMode = computed(() => {
    const preferences = this.data$()?.preferences;
    return (preferences?.[Keys.powersOfAttorneyViewMode] ?? preferences?.[Keys.overviewAccountsViewMode]) as
      ListItemViewMode | undefined;
  });

  constructor() {
    this.loadData();
  }

  protected loadData(refresher?: RefreshEvent): void {
    const isShown = !refresher || this.isLoading$();
    this.request?.unsubscribe();
    this.isLoading$.set(isShown);
    this.request = this.accounts
      .getPowersOfAttorney()
      .pipe(
        take(1),
        alertOnNewMessage<DataAnswer<PowersOfAttorneyData>>(this.translate, this.overlays),
        takeUntilDestroyed(this.lifetime),
        finalize(() => {
          this.isLoading$.set(false);
          refresher?.complete();
        }),
      )
      .subscribe({ next: ({ data }) => this.data$.set(data), error: () => undefined });
  }

  protected onShowAsOwnClicked(): void {
    this.modals.showModal<AccountGroup[]>('POWERS_OF_ATTORNEY_SHOW_AS_OWN', {
      modalConfig: { componentProps: { holdings: this.data$()?.holdings ?? [] } },
      onCloseCallback: (holdings) => {
        if (holdings) this.data$.update((data) => data && { ...data, holdings });
      },
    });
  }

  protected onCustodyAccountSelect({ accountNumber: { publicId }, name }: CustodyAccount): void {
    const tag = TrackTag.POWERS_OF_ATTORNEY_CUSTODY_ACCOUNT;
    if (publicId) this.navigation.goToCustodyAccount(publicId, { tag, data: { name } });
  }

  protected onPoolAccountSelected({ accountNumber: { publicId }, name }: PoolAccount): void {
    const tag = TrackTag.POWERS_OF_ATTORNEY_POOL_ACCOUNT;
    if (publicId) this.navigation.goToPoolAccount(publicId, { tag, data: { name } });
  }

  protected onViewModeSelected(mode: ListItemViewMode | undefined): void {
    if (mode) this.saveSetting(Keys.powersOfAttorneyViewMode, mode);
  }

  /** Counts at once; whether the bank keeps it makes no difference to the customer. */
  private saveSetting(key: Keys, value: PreferenceValue): void {
    const data = this.data$();
    if (!data || data.preferences[key] === value) return;
    this.data$.set({ ...data, preferences: { ...data.preferences, [key]: value } });
    this.settings.saveSettings({ [key]: value }).subscribe({ error: () => undefined });
  }
}
