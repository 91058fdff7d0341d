import { inject, Injectable } from '@angular/core';
import { instant, maybe, record, understand } from '@tx-q7700/corvelle-sdk';
import { firstValueFrom, map } from 'rxjs';
import { GatewayClient } from '../../core/contract';

/**
 * Finds out whether the customer has fetched a new report at PensionsInfo. It compares the report's dates, because
 * PensionsInfo doesn't always return a result.
 */
@Injectable({ providedIn: 'root' })
export class PensionReportService {
  private readonly gateway = inject(GatewayClient);
  private before?: Promise<number | undefined>;

  /** Called when the customer starts a new update. */
  forget(): void {
    this.before = undefined;
  }

  /** Called when the customer opens PensionsInfo: remembers the date of his present report. */
  leave(): void {
    this.before = this.readDate();
  }

  /** Whether the report is newer than before the visit. The window of PensionsInfo may still be open. */
  async isNew(): Promise<boolean> {
    const before = await this.before;
    if (before === undefined) return false;
    const now = await this.readDate();
    return now !== undefined && now > before;
  }

  /** 0 if there is no report; undefined if the request fails. */
  private readDate(): Promise<number | undefined> {
    const answer = this.gateway.get('prg/pension-savings/v1/savings', { headers: { Accept: 'application/json' } }).pipe(
      understand(record<{ reportDate?: number }>({ reportDate: maybe(instant) })),
      map(({ reportDate = 0 }) => reportDate),
    );
    return firstValueFrom(answer).catch(() => undefined);
  }
}
