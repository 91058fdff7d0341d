import { inject, Injectable } from '@angular/core';
import { EMPTY, type Observable, of } from 'rxjs';
import type { TradingAccessService as TradingAccessServiceContract } from '../contract';
import { InvestmentModalsService } from '../core';

@Injectable({ providedIn: 'root' })
export class TradingAccessService implements TradingAccessServiceContract {
  private readonly modals = inject(InvestmentModalsService);

  checkForTradingAccess(): Observable<boolean> {
    return EMPTY;
  }

  startQuizForClass(): Observable<boolean> {
    return of(false);
  }

  openInvestmentHotline(onClose?: () => void): void {
    this.modals.showModal('INVESTMENT_HOTLINE', { onCloseCallback: onClose });
  }
}
