/*
 * Keeps three display choices as text in the device storage and falls back on a fixed default
 * while a key has no value. Each getter reads the storage anew, so nothing is cached here and a
 * change isn't announced to others.
 */
import { Injectable } from '@angular/core';
import { deviceStorage } from '@tx-q7700/corvelle-sdk';
import type { InvestmentReturnType } from '../../contract';

const SECURITIES = 'cx3.securities-show-extended';
const RETURNS = 'cx3.custody-accounts-return-view-mode';
const DETAILS = 'cx3.custody-account-details-show-extended';

/**
 * A return type missing from this list can be stored, but is read back as undefined.
 */
const returnTypes: readonly InvestmentReturnType[] = ['returnSinceBought', 'returnThisYear'];

/** Stores on the device how the customer wants to see his investments. */
@Injectable({ providedIn: 'root' })
export class ViewModeStorageService {
  isSecuritiesShowExtendedView(): boolean {
    return isTrue(SECURITIES, true);
  }

  setSecuritiesViewMode(extended: boolean): void {
    deviceStorage.setItem(SECURITIES, String(extended));
  }

  /** Undefined if another version of the app has stored a value that this version doesn't know. */
  getCustodyAccountsReturnViewMode(): InvestmentReturnType | undefined {
    const stored = deviceStorage.getItem(RETURNS) || 'returnSinceBought';
    return returnTypes.find((type) => type === stored);
  }

  setCustodyAccountsReturnViewMode(mode: InvestmentReturnType): void {
    deviceStorage.setItem(RETURNS, mode);
  }

  /**
   * Afterwards the getter returns 'returnSinceBought' again.
   */
  clearCustodyAccountsReturnViewMode(): void {
    deviceStorage.removeItem(RETURNS);
  }

  isCustodyAccountDetailsShowExtendedView(): boolean {
    return isTrue(DETAILS, false);
  }

  setCustodyAccountDetailsViewMode(extended: boolean): void {
    deviceStorage.setItem(DETAILS, String(extended));
  }
}

/**
 * "True" gives true, and another text such as "yes" gives false. Only a missing or empty value
 * gives `usually`.
 */
function isTrue(key: string, usually: boolean): boolean {
  const stored = deviceStorage.getItem(key);
  return stored ? stored.toLowerCase() === 'true' : usually;
}
