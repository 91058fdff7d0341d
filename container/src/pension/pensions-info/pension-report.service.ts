import { inject, Injectable } from '@angular/core';
import { instant, maybe, record, understand } from '@tx-q7700/corvelle-sdk';
import { firstValueFrom, map } from 'rxjs';
import { GatewayClient } from '../../core/contract';

/** Tells by its date whether the customer has fetched a new report: PensionsInfo itself may not say so. */
@Injectable({ providedIn: 'root' })
export class PensionReportService {
  private readonly gateway = inject(GatewayClient);
  private before?: Promise<number | undefined>;

  /** The customer begins anew. */
  forget(): void {
    this.before = undefined;
  }

  /** He goes to PensionsInfo. */
  leave(): void {
    this.before = this.readDate();
  }

  /** Whether he has a newer report than when he left; his window may still be open. */
  async isNew(): Promise<boolean> {
    const before = await this.before;
    if (before === undefined) return false;
    const now = await this.readDate();
    return now !== undefined && now > before;
  }

  /** 0 without a report, and nothing when nobody can tell. */
  private readDate(): Promise<number | undefined> {
    const answer = this.gateway.get('prg/pension-savings/v1/savings', { headers: { Accept: 'application/json' } }).pipe(
      understand(record<{ reportDate?: number }>({ reportDate: maybe(instant) })),
      map(({ reportDate = 0 }) => reportDate),
    );
    return firstValueFrom(answer).catch(() => undefined);
  }
}
