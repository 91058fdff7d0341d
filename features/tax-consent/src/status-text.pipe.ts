import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import type { TaxConsentStatus } from './tax-consent.store';

const TEXTS: Readonly<Partial<Record<string, string>>> = { DATA_RECEIVED: 'tax-consent.status.DATA_RECEIVED' };

/** Returns the text for a status. Empty if the status has no text or no date. */
@Pipe({ name: 'statusText' })
export class StatusTextPipe implements PipeTransform {
  private readonly dates = new DateOnlyPipe();
  private readonly texts = inject(TranslateService);

  transform(status: TaxConsentStatus | null | undefined): string {
    const key = status && TEXTS[status.status];
    const date = this.dates.transform(status?.eskatDataReceived);
    return key && date ? this.texts.instant(key, { date }) : '';
  }
}
