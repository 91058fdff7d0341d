import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AmountService } from '@tx-q7700/corvelle-sdk';
import type { BeloebDTO } from './records';

/** Formats an amount without decimals, and with its currency code if that isn't DKK. */
@Pipe({ name: 'beloebDTOFormat' })
export class BeloebDTOFormatPipe implements PipeTransform {
  private readonly amounts = inject(AmountService);

  transform(amount: BeloebDTO | null | undefined): string {
    if (!amount) return '';
    const { beloeb, valuta } = amount;
    return this.amounts.formatAmount(
      { amount: beloeb, currencyCode: valuta ?? undefined },
      { showCurrencyCode: 'showForeignCurrency', digitsInfo: '1.0-0' },
    );
  }
}

/** Translates a period such as "12 år og 3 måneder", which the gateway always returns in Danish. */
@Pipe({ name: 'aarMaanedTekstTranslate' })
export class AarMaanedTekstTranslatePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(text: string | null | undefined): string {
    if (!text) return '';
    return this.translate.getCurrentLang() === 'en' ? text.replace('år', 'years').replace('måneder', 'months') : text;
  }
}
