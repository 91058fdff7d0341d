import type { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, type Observable, Subject } from 'rxjs';
import type { TradeOverviewSegment, TradeOverviewService as TradeOverviewServiceContract } from '../contract';
import { TradeOverviewHttpService } from './data/trade-overview-http.service';
import type { HistoryExportFileType, TradeHistoryPeriod } from './model';

/**
 * The filters of the trade overview. They are kept when its page closes, so other pages can set them before they open
 * it.
 */
@Injectable({ providedIn: 'root' })
export class TradeOverviewService implements TradeOverviewServiceContract {
  private readonly http = inject(TradeOverviewHttpService);
  private readonly segmentId = new BehaviorSubject<TradeOverviewSegment>('ongoing');
  private readonly custodyAccount = new BehaviorSubject<string | null>(null);
  private readonly security = new BehaviorSubject<string | null>(null);
  private readonly period = new BehaviorSubject<TradeHistoryPeriod | null>(null);
  private readonly reload = new Subject<void>();

  // These streams emit their current value at once.
  readonly selectedSegmentId$ = this.segmentId.asObservable();
  /** A public id, or null for all accounts. */
  readonly selectedCustodyAccount$ = this.custodyAccount.asObservable();
  /** Null for all securities. */
  readonly selectedSecurity$ = this.security.asObservable();
  /** The period of the history. Null until the customer has opened the history. */
  readonly selectedPeriod$ = this.period.asObservable();
  /** Emits when the open page must load again with the new filters. */
  readonly reload$ = this.reload.asObservable();

  setSelectedSegmentId(segmentId: TradeOverviewSegment, reload: boolean): void {
    this.select(this.segmentId, segmentId, reload);
  }

  setSelectedCustodyAccount(publicId: string | null, reload: boolean): void {
    this.select(this.custodyAccount, publicId, reload);
  }

  setSelectedSecurity(securityId: string | null, reload: boolean): void {
    this.select(this.security, securityId, reload);
  }

  setSelectedPeriod(period: TradeHistoryPeriod): void {
    this.period.next(period);
  }

  generateCustodyAccountHistoryExportFile(
    publicId: string,
    periodStart: string,
    periodEnd: string,
    securityId: string | null | undefined,
    fileType: HistoryExportFileType,
  ): Observable<HttpResponse<Blob>> {
    return this.http.generateCustodyAccountHistoryExportFile(publicId, periodStart, periodEnd, securityId, fileType);
  }

  generateReceipt(id: string): Observable<HttpResponse<Blob>> {
    return this.http.generateReceipt(id);
  }

  private select<T>(selection: BehaviorSubject<T>, value: T, reload: boolean): void {
    selection.next(value);
    if (reload) this.reload.next();
  }
}
