/*
 * Loads the accounts under a power of attorney into a Loaded holder and derives the header and the
 * view mode from it. Loading starts through loadInView and runs again on a refresh and after the
 * modal for showing accounts as own closes. View modes are saved through SettingsService, and a
 * selected account leads to its own page with a tracking tag for its kind.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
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
  loadInView,
  Overlays,
  type RefreshEvent,
} from '@tx-q7700/kit';
import { InvestmentPreferenceKey as Keys } from '../../contract';
import {
  dataAfterMessage,
  FadeAnimationDirective,
  InvestmentModalsService,
  Loaded,
  NavigationService,
  TrackTag,
} from '../../shell';
import { SettingsService } from '../../gateway';
import { FormatAmountPipe } from '../../kit';
import {
  type AccountGroup,
  type CustodyAccount,
  CustodyAccountsService,
  type ListItemViewMode,
  type PoolAccount,
  type PowersOfAttorneyData,
} from '../../gateway';
import { AccountsGroupingComponent } from '../grouping';
import { AccountActionsService } from './account-actions.service';

/** Accounts of other people that the customer has a power of attorney for. */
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
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly overlays = inject(Overlays);
  private readonly settings = inject(SettingsService);
  private readonly translate = inject(TranslateService);
  protected readonly actions = inject(AccountActionsService);

  /**
   * Belongs to this page instance, unlike the account pages, whose data is cached in services
   * provided in root.
   */
  protected readonly data = new Loaded<PowersOfAttorneyData>();
  protected readonly header = computed(() => {
    const data = this.data.value();
    // There is no header until data is there. Afterwards the market value is the main figure and
    // the cash value the first subtitle.
    if (!data) return undefined;
    const { marketValue, cashValue } = data.total;
    return { value: marketValue.amount, valueUnit: marketValue.currencyCode, subtitle1: cashValue };
  });
  /** The view that the customer has chosen on this page, or else on the overview. */
  protected readonly viewMode = computed(() => {
    const preferences = this.settings.current(this.data.value()?.preferences ?? {});
    // The page's own choice wins if it is set. If it is null or undefined, the overview's choice
    // applies, and if that is missing too, the result is undefined.
    return (preferences[Keys.powersOfAttorneyViewMode] ?? preferences[Keys.overviewAccountsViewMode]) as
      ListItemViewMode | undefined;
  });

  constructor() {
    // The arrow function makes sure that loadData gets no argument here, so nothing is taken for a
    // refresher.
    loadInView(() => this.loadData());
  }

  protected loadData(refresher?: RefreshEvent): void {
    const answer = this.accounts
      .getPowersOfAttorney()
      .pipe(dataAfterMessage(this.translate, this.overlays, 'powers of attorney'));
    this.data.load(answer, refresher);
  }

  protected onShowAsOwnClicked(): void {
    this.modals.showModal<AccountGroup[]>('POWERS_OF_ATTORNEY_SHOW_AS_OWN', {
      modalConfig: { componentProps: { holdings: this.data.value()?.holdings ?? [] } },
      // A result from the modal is put into the data at once, so the page shows it before the new
      // request has answered. An empty list counts as a result too. Closing without one skips this
      // step but still loads again.
      onCloseCallback: (holdings) => {
        if (holdings) this.data.value.update((data) => data && { ...data, holdings });
        this.loadData(); // a request from before the change would return the old choice
      },
    });
  }

  protected onCustodyAccountSelect({ accountNumber: { publicId }, name }: CustodyAccount): void {
    const tag = TrackTag.POWERS_OF_ATTORNEY_CUSTODY_ACCOUNT;
    // Without a public id there is no page to go to, so the click does nothing.
    if (publicId) this.navigation.goToCustodyAccount(publicId, { tag, data: { name } });
  }

  protected onPoolAccountSelected({ accountNumber: { publicId }, name }: PoolAccount): void {
    const tag = TrackTag.POWERS_OF_ATTORNEY_POOL_ACCOUNT;
    if (publicId) this.navigation.goToPoolAccount(publicId, { tag, data: { name } });
  }

  protected onViewModeSelected(mode: ListItemViewMode | undefined): void {
    // Compares with the mode in effect, which may come from the overview. If the overview's mode
    // applies and the customer picks that same mode, nothing is saved and this page keeps
    // following the overview.
    if (mode && mode !== this.viewMode()) this.settings.saveSettings({ [Keys.powersOfAttorneyViewMode]: mode });
  }
}
