/*
 * Gathers the state of the customer's consents from the store for a list and starts the requests
 * that fill it. Loading and showing are separate: load() only dispatches, and the template reads
 * signals that change as the answers arrive, in whatever order. Errors of the different sources
 * are merged into one flag, and tryAgain() repeats the failed groups together with the normal
 * load. Bank and feature toggles decide which consents are requested.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, CUSTOM_ELEMENTS_SCHEMA, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { NavigationExtras } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { insurancePartners, isBank1, isBank51 } from '@tx-q7700/config';
import { FeatureTogglingService, MicroFrontendDirective, TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitFailed, KitItem, KitPage, KitPlaceholder, KitSectionHeader, loadInView } from '@tx-q7700/kit';
import { first } from 'rxjs';
import { PortalComponent } from '../../core';
import { ENVIRONMENT, Go, MICRO_FRONTENDS } from '../../core/contract';
import {
  GetCreditPermission,
  GetHasPensionsInfoPermission,
  getHasPensionsInfoPermission,
  getLoadingCredit,
  GetMarketing,
  GetMarketingPartners,
  getMarketingPartnersState,
  getMarketingState,
  GetPermission,
  getPermissionValidities,
  getPermissionViews,
  getFailedPermissions,
  hasGivenCreditPermission,
  PermissionGroup,
} from '../contract';
import { ConsentStateComponent } from '../elements/consent-state.component';
import { PermissionMenuItemComponent } from '../elements/permission-menu-item.component';
import { PermissionModalMenuItemComponent } from '../elements/permission-modal-menu-item.component';
import { ModalRequests } from './modal-requests';
import { ProfileSettingsService } from './profile-settings.service';

/** Lists the customer's consents. He can read, change and withdraw them here. */
@Component({
  selector: 'tmq-permission-page',
  imports: [
    ConsentStateComponent,
    KitCard,
    KitFailed,
    KitItem,
    KitPage,
    KitSectionHeader,
    KitPlaceholder,
    MicroFrontendDirective,
    PermissionMenuItemComponent,
    PermissionModalMenuItemComponent,
    PortalComponent,
    TimingDirective,
    TranslatePipe,
  ],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './permission-page.component.html',
  styles: `
    /* A section is hidden until one of its consents has been loaded. */
    section:not(:has(kit-item, kit-failed)) {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PermissionPageComponent {
  private readonly location = inject(Location);
  private readonly store = inject(Store);
  private readonly toggles = inject(FeatureTogglingService);
  private readonly bank = inject(ENVIRONMENT).bank;

  protected readonly group = PermissionGroup;
  /**
   * ModalRequests calls inject() in its own fields, so it must be created while this component is
   * being constructed. That also ties it to this page's DestroyRef: once the page is destroyed,
   * requests no longer open a modal.
   */
  protected readonly modals = new ModalRequests();

  protected readonly isBank51 = isBank51(this.bank);
  protected readonly isBank1 = isBank1(this.bank);
  /**
   * Read once at construction. An empty list of micro frontends gives false.
   */
  protected readonly hasInvestments = inject(MICRO_FRONTENDS).some(
    ({ packageName }) => packageName === '@tx-q7700/cx3-mf-investment-core',
  );
  /**
   * Undefined until the toggle has its first value, which a condition in the template treats like
   * a disabled toggle.
   */
  protected readonly hasExternalAccounts = toSignal(this.toggles.isFeatureEnabled('micro.xkt-external-accounts-v2'));
  protected readonly hasCookies = toSignal(this.toggles.isFeatureEnabled('cookie-consent-v3'));

  protected readonly hasPensionsInfo = this.store.selectSignal(getHasPensionsInfoPermission);
  protected readonly isCreditLoading = this.store.selectSignal(getLoadingCredit);
  protected readonly hasCredit = this.store.selectSignal(hasGivenCreditPermission);
  protected readonly validities = this.store.selectSignal(getPermissionValidities);
  protected readonly marketing = this.store.selectSignal(getMarketingState);
  protected readonly partners = this.store.selectSignal(getMarketingPartnersState);
  /**
   * Looks only at the loaded object and not at the error, so it stays true if a reload fails but
   * the earlier partners are still in the store.
   */
  protected readonly hasMarketingPartners = computed(() => !!this.partners().marketingPartners);
  /**
   * The stream replays its last value, so several subscribers of this field share one answer.
   * Calling the service method again would build a separate stream.
   */
  protected readonly insuranceTexts$ = inject(ProfileSettingsService).getBanPermissionInterpolationValues();

  private readonly views = this.store.selectSignal(getPermissionViews);
  private readonly failedGroups = this.store.selectSignal(getFailedPermissions);
  /** True if some consents could not be loaded, so that they may be missing in the list. */
  protected readonly hasFailed = computed(() => {
    // For these sources an error counts only if there is no data. A kredit view with an error and
    // no permissions makes the flag true, while the same error with two permissions does not. A
    // failed group counts by itself.
    const { kredit, pensionsinfo } = this.views();
    const marketing = this.marketing();
    const partners = this.partners();
    return (
      this.failedGroups().length > 0 ||
      [kredit, pensionsinfo].some((view) => view?.error && !view.permissions.length) ||
      (!!marketing.error && !marketing.marketingV2) ||
      (!!partners.error && !partners.marketingPartners)
    );
  });

  constructor() {
    loadInView(() => this.load());
  }

  protected tryAgain(): void {
    // load() requests a fixed set of consents, so groups outside it would never be retried without
    // this loop.
    for (const permissionGroup of this.failedGroups()) this.store.dispatch(GetPermission({ permissionGroup }));
    this.load();
  }

  private load(): void {
    this.store.dispatch(GetHasPensionsInfoPermission());
    this.store.dispatch(GetMarketing());
    this.store.dispatch(GetPermission({ permissionGroup: PermissionGroup.COOKIE_CONSENT }));
    if (this.isBank51) this.store.dispatch(GetCreditPermission());
    // load() can run several times. first() ends each subscription after one value, so they don't
    // pile up and a later change of the toggle dispatches nothing.
    this.toggles
      .isFeatureEnabled('marketing-partners-permission')
      .pipe(first())
      .subscribe((isEnabled) => isEnabled && this.store.dispatch(GetMarketingPartners()));
  }

  /** False for Mirenta's second id, although it has an insurance partner. */
  protected isABancassuranceBank(): boolean {
    // Bank number 1 belongs to both 'mirenta' and 'mirentade', so the lookup by number can't tell
    // them apart and the id has to be compared too. A number without a partner gives false.
    return !!insurancePartners[this.bank.bankNumber] && this.bank.bankId !== 'mirentade';
  }

  protected open(page: string, extras?: NavigationExtras): void {
    this.store.dispatch(Go.withRelativeUrl(page, this.location, extras));
  }
}
