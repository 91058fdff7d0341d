/*
 * Fulfils the contract with methods that do nothing, so callers can report a selection without any
 * effect.
 */
import { Injectable } from '@angular/core';
import type { TradeOverviewService as TradeOverviewServiceContract } from '../contract';

@Injectable({ providedIn: 'root' })
export class TradeOverviewService implements TradeOverviewServiceContract {
  setSelectedSegmentId(): void {}

  setSelectedCustodyAccount(): void {}

  setSelectedSecurity(): void {}
}
