import { inject, Injectable } from '@angular/core';
import { instant, maybe, record, understand } from '@tx-q7700/corvelle-sdk';
import { firstValueFrom, map } from 'rxjs';
import { GatewayClient } from '../../core/contract';

/** Tells by its date whether the customer has fetched a new report: PensionsInfo itself may not say so. */
@Injectable({ providedIn: 'root' })
export class PensionReportService {
  private readonly gateway = inject(GatewayClient);
  private before?: Promise<number | undefined>;

  /** What the last visit has brought, also for a customer who doesn't wait for it. */
  isNew = Promise.resolve(false);

  /** The customer goes to PensionsInfo. */
  leave(): void {
    this.before = this.readDate();
  }

  /** He is back. */
  comeBack(): Promise<boolean> {
    this.isNew = Promise.all([this.before, this.readDate()]).then(
      ([before, now]) => before !== undefined && now !== undefined && now > before,
    );
    return this.isNew;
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
