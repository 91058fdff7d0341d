import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { DateUtils, deviceStorage } from '@tx-q7700/corvelle-sdk';
import { IncomeActions, selectPrimaryCustomer } from '../contract';
import { createIncomeFromLocalStorageIncome, type LocalStorageIncome } from './income';

/** The key of the income that the customer typed. */
export const INCOME_KEY = 'dk.tmq.prg.risk-insurance.income';
/** The key of the incomes that an adviser typed for his customers. */
export const INCOME_ADVISORY_KEY = 'dk.tmq.prg.risk-insurance.advisory.income';

/** By customer id. The values come from the device's storage and may be invalid. */
type IncomeAdvisoryMap = Record<string, unknown>;

/** Stores typed incomes on the device, each with its customer's id, and puts them into the store. */
@Injectable({ providedIn: 'root' })
export class LocalStorageService {
  private readonly store = inject(Store);
  private readonly primaryCustomer = this.store.selectSignal(selectPrimaryCustomer);

  /** Stores the income of the logged-in customer. */
  setIncome(monthlyIncome: number | string): void {
    const income = createNewLocalStorageIncome(monthlyIncome, this.primaryCustomer()?.customerId);
    deviceStorage.setItem(INCOME_KEY, JSON.stringify(income));
    this.store.dispatch(
      IncomeActions.changePrimaryCustomerIncome({ income: createIncomeFromLocalStorageIncome(income) }),
    );
  }

  /** Returns the income of the logged-in customer. Removes an income that belongs to another customer. */
  getIncome(): LocalStorageIncome | undefined {
    const customerId = this.primaryCustomer()?.customerId;
    const income = parseIncome(deviceStorage.getItem(INCOME_KEY));
    if (income && income.customerId === customerId) return income;
    if (customerId) deviceStorage.removeItem(INCOME_KEY);
    return undefined;
  }

  /** Removes the typed income, so that the one from the tax authority is used again. */
  removeIncome(): void {
    deviceStorage.removeItem(INCOME_KEY);
  }

  setIncomeForCustomerInAdvisory(monthlyIncome: number | string, customerId: string): void {
    const newIncome = createNewLocalStorageIncome(monthlyIncome, customerId);
    updateMapInLocalStorage({ ...getIncomeAdvisoryMapFromLocalStorage(), [customerId]: newIncome });
    this.dispatchNewIncomeToStore(newIncome, customerId);
  }

  /** Also removes all incomes that were typed more than 90 days ago. */
  getIncomeForCustomerInAdvisory(customerId: string): LocalStorageIncome | undefined {
    const incomes = getMapWithoutOldIncomes(getIncomeAdvisoryMapFromLocalStorage());
    updateMapInLocalStorage(incomes);
    return Object.hasOwn(incomes, customerId) ? toIncome(incomes[customerId]) : undefined;
  }

  /** A customer who isn't the primary one is the partner. */
  dispatchNewIncomeToStore(typed: Pick<LocalStorageIncome, 'income'>, customerId: string): void {
    const income = createIncomeFromLocalStorageIncome(typed);
    const isPrimary = customerId === this.primaryCustomer()?.customerId;
    this.store.dispatch(
      isPrimary
        ? IncomeActions.changePrimaryCustomerIncome({ income })
        : IncomeActions.changeSecondaryCustomerIncome({ income }),
    );
  }
}

function createNewLocalStorageIncome(value: number | string, customerId: string | undefined) {
  return { income: Number(value), updatedAt: new Date(), customerId };
}

function getIncomeAdvisoryMapFromLocalStorage(): IncomeAdvisoryMap {
  const incomes = parse(deviceStorage.getItem(INCOME_ADVISORY_KEY) ?? '{}');
  if (typeof incomes === 'object' && incomes && !Array.isArray(incomes)) return incomes as IncomeAdvisoryMap;
  deviceStorage.removeItem(INCOME_ADVISORY_KEY);
  return {};
}

/** Keeps entries that can't be read. */
function getMapWithoutOldIncomes(incomes: IncomeAdvisoryMap): IncomeAdvisoryMap {
  const isCurrent = (value: unknown) => {
    const income = toIncome(value);
    return !income || !DateUtils.isMoreThan90DaysAgo(income.updatedAt);
  };
  return Object.fromEntries(Object.entries(incomes).filter(([, value]) => isCurrent(value)));
}

function updateMapInLocalStorage(incomes: IncomeAdvisoryMap): void {
  deviceStorage.setItem(INCOME_ADVISORY_KEY, JSON.stringify(incomes));
}

function parseIncome(text: string | null): LocalStorageIncome | undefined {
  return text ? toIncome(parse(text)) : undefined;
}

function toIncome(value: unknown): LocalStorageIncome | undefined {
  const { income, updatedAt, customerId } = (value ?? {}) as Partial<Record<keyof LocalStorageIncome, unknown>>;
  const isValidIncome = Number(income) && typeof updatedAt === 'string' && typeof customerId === 'string' && customerId;
  return isValidIncome ? { income: Number(income), updatedAt: new Date(updatedAt), customerId } : undefined;
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
