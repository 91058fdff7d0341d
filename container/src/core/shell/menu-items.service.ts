/*
 * Filters the table of menu rows for one customer and translates the rows that remain. Each row
 * without an `isDivider` value goes through `prepare`, where `isVisible` combines the results of
 * its toggles and `withTexts` then replaces the title keys. Dividers pass unchanged, and the
 * mobile menu is later cut into sections at them. The list is emitted only when all rows are done,
 * so every check on the way has to complete.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { BankNumber } from '@tx-q7700/config';
import { ApiAcquisitionService, FeatureTogglingService, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { PRIVATE_BANKING_API } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  catchError,
  concatMap,
  defaultIfEmpty,
  defer,
  distinctUntilChanged,
  EMPTY,
  first,
  forkJoin,
  from,
  map,
  type Observable,
  of,
  switchMap,
  take,
  toArray,
} from 'rxjs';
import { ENVIRONMENT } from '../app-state/contract';
import { BancassuranceMenuService } from './bancassurance-menu.service';
import { MENU_TABLE, MenuDeviceType, type MenuItem, type MenuItemToggle, type MenuSection } from './contract';
import { isForBank } from './menu-tree';

/**
 * What the toggles are compared with; read once for each call of `getMenuItems`.
 */
interface MenuContext {
  readonly bankNumber: number;
  readonly deviceType: MenuDeviceType;
  readonly isStubbedMode: boolean;
}

/** Returns the menu rows that this customer may see, in his language. */
@Injectable({ providedIn: 'root' })
export class MenuItemsService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly bancassurance = inject(BancassuranceMenuService);
  private readonly environment = inject(ENVIRONMENT);
  private readonly features = inject(FeatureTogglingService);
  private readonly table = inject(MENU_TABLE);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);

  getMobileMenuSections(): Observable<MenuSection[]> {
    return this.getMenuItems(MenuDeviceType.Mobile).pipe(map((items) => this.splitItemsIntoSections(items)));
  }

  getWebMenuItems(): Observable<MenuItem[]> {
    return this.getMenuItems(MenuDeviceType.Web);
  }

  /** Emits the whole list, and again if a feature is switched on or off, because the bank's flags may come late. */
  getMenuItems(deviceType: MenuDeviceType): Observable<MenuItem[]> {
    const context: MenuContext = {
      bankNumber: this.environment.bank.bankNumber,
      deviceType,
      isStubbedMode: this.environment.stubbedData,
    };
    // Toggles with the same content are ignored even if they come as a new object. A real change
    // starts again from the table and abandons an unfinished pass. `concatMap` keeps the order of
    // the table, however long a single check takes.
    return this.features.getFeatureToggles().pipe(
      distinctUntilChanged((one, other) => JSON.stringify(one) === JSON.stringify(other)),
      switchMap(() =>
        from(this.table).pipe(
          concatMap((item) => (item.isDivider === undefined ? this.prepare(item, context) : of(item))),
          toArray(),
        ),
      ),
    );
  }

  /**
   * Dividers separate sections and are dropped: row, divider, row, row gives sections of one and
   * two rows. A divider at the start leaves an empty first section, and an empty list gives one
   * empty section.
   */
  splitItemsIntoSections(items: readonly MenuItem[]): MenuSection[] {
    const sections: MenuItem[][] = [[]];
    for (const item of items) {
      if (item.isDivider) sections.push([]);
      else sections.at(-1)?.push(item);
    }
    return sections.map((menuItems) => ({ menuItems }));
  }

  /** Emits whether the rule allows the row. Only false hides it. */
  resovleToggle(toggle: MenuItemToggle, context: MenuContext): Observable<boolean | undefined> {
    switch (toggle.key) {
      case 'showForBanks':
      case 'hideForBanks':
        // `isForBank` handles both directions: a listed bank passes `showForBanks` and fails
        // `hideForBanks`.
        return of(isForBank({ toggles: [toggle] }, context.bankNumber));
      case 'showIfFeatureActive':
        return this.isActive(toggle.value);
      case 'hideIfFeatureActive':
        return this.isActive(toggle.value).pipe(map((isActive) => !isActive));
      case 'showOnlyEmployeesIfFeatureActive':
        return this.employeeFeatureGuard(toggle.value);
      case 'showOnlyForPrivateBanking':
        return toggle.value ? this.privateBankingGuard(context.bankNumber) : of(false);
      case 'showOnlyForDevice':
        return of(toggle.value === context.deviceType);
      case 'showOnlyForStubbedMode':
        // An undefined `value` stays undefined here and so doesn't hide the row; true hides it
        // outside stubbed mode.
        return of(toggle.value && context.isStubbedMode);
      default:
        // A row with an unknown key is hidden, so a new kind of toggle needs a case here before
        // the table uses it.
        return of(false);
    }
  }

  /** Emits whether the row is shown. While the feature is on, only employees of the bank see the row. */
  employeeFeatureGuard(featureKey: string): Observable<boolean> {
    // While the feature is off, the gateway isn't asked at all.
    return this.isActive(featureKey).pipe(switchMap((isActive) => (isActive ? this.employeeGuard() : of(true))));
  }

  employeeGuard(): Observable<boolean> {
    // `first` fails if the stream ends without an answer; `isVisible` then hides the row. An
    // answer without `isEmployee` counts as no.
    return this.bancassurance.getCustomerEmployeeStatus().pipe(
      first(),
      map(({ isEmployee }) => isEmployee ?? false),
    );
  }

  privateBankingGuard(bankNumber: number): Observable<boolean> {
    if (bankNumber !== BankNumber.KELVORABANK) return of(false);
    // `defer` loads the API only on subscription, so other banks never load it. A failed check
    // counts as no, whereas a failure to load the API travels on to `isVisible`, which reports it.
    return defer(() => this.apis.getApi(PRIVATE_BANKING_API)).pipe(
      switchMap((api) => api.isPrivateBanking().pipe(catchError(() => of(false)))),
      take(1), // some checks never complete
    );
  }

  private isActive(featureKey: string): Observable<boolean> {
    // Only the current value is taken, because `forkJoin` waits for completion. Later changes
    // arrive through `getFeatureToggles`.
    return this.features.isFeatureEnabled(featureKey).pipe(take(1));
  }

  private prepare(item: MenuItem, context: MenuContext): Observable<MenuItem> {
    // `EMPTY` completes without a value, so a hidden row simply doesn't appear in the list.
    return this.isVisible(item, context).pipe(switchMap((isVisible) => (isVisible ? this.withTexts(item) : EMPTY)));
  }

  /** If a rule fails, it hides only its own row. */
  private isVisible({ toggles = [] }: MenuItem, context: MenuContext): Observable<boolean> {
    // `forkJoin` of an empty list completes without emitting, so a row without toggles gets its
    // true from `defaultIfEmpty`. If a toggle ends without a result, the same default is false and
    // hides the row.
    return forkJoin(toggles.map((toggle) => this.resovleToggle(toggle, context))).pipe(
      map((results) => !results.includes(false)),
      defaultIfEmpty(toggles.length === 0),
      catchError((error: unknown) => {
        this.telemetry.trackError(error);
        return of(false);
      }),
    );
  }

  private withTexts(item: MenuItem): Observable<MenuItem> {
    // The titles of the row and its children are fetched together, so they change language at
    // once.
    const keys = [item.title, ...(item.children ?? []).map(({ title }) => title)];
    return this.translate.get(keys).pipe(
      take(1),
      map((texts: Readonly<Record<string, string>>) => {
        // The row is copied, because the table must keep its keys: the next pass looks them up
        // again.
        const translated = (row: MenuItem) => ({ ...row, title: texts[row.title] });
        return item.children ? { ...translated(item), children: item.children.map(translated) } : translated(item);
      }),
    );
  }
}
