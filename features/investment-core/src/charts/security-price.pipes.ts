/*
 * Gives templates the price of a security for a trade direction, and the labels that explain a
 * price or quote. The gateway functions choose the price or a translation key with parameters, and
 * the pipes and the service pass these on or translate them. Labels are streams that emit again
 * when the language changes, so a template has to subscribe to them, for instance with `async`.
 */
import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import type { TradeFlowType } from '../contract';
import { TimeOrDateService } from '../shell';
import { getSecurityPrice, getSecurityPriceLabel, getSecurityQuoteLabel, type SecurityDetails } from '../gateway';

type PricedSecurity = Pick<SecurityDetails, 'prices' | 'quote' | 'quoteTimestamp' | 'realTimeQuote'>;

/** The labels with the time or date of a quote. */
@Injectable({ providedIn: 'root' })
export class SecurityQuoteLabelService {
  private readonly timeOrDate = inject(TimeOrDateService);
  private readonly translate = inject(TranslateService);

  getSecurityQuoteLabel(time: number | null | undefined, isRealTime = false): Observable<string> {
    const { key, params } = getSecurityQuoteLabel(time, isRealTime, this.timeOrDate);
    return this.translate.stream(key, params);
  }
}

function requireContext(direction: TradeFlowType | undefined): TradeFlowType {
  // Stops with an error instead of picking a direction, so a template must know it before using
  // either price pipe.
  if (!direction) throw new Error('Unable to use SecurityPriceLabel without a context!');
  return direction;
}

/** The present price for a purchase or a sale. */
@Pipe({ name: 'securityPrice' })
export class SecurityPricePipe implements PipeTransform {
  /**
   * The pipe is pure, so it runs again when it receives another security object or direction, not
   * when a field changes inside the same object.
   */
  transform(security: PricedSecurity, direction: TradeFlowType | undefined): number {
    return getSecurityPrice(security, requireContext(direction));
  }
}

/** The label of the price that `securityPrice` returns. */
@Pipe({ name: 'securityPriceLabel' })
export class SecurityPriceLabelPipe implements PipeTransform {
  private readonly timeOrDate = inject(TimeOrDateService);
  private readonly translate = inject(TranslateService);

  transform(security: PricedSecurity, direction: TradeFlowType | undefined): Observable<string> {
    const { key, params } = getSecurityPriceLabel(security, requireContext(direction), this.timeOrDate);
    return this.translate.stream(key, params);
  }
}

@Pipe({ name: 'securityQuoteLabel' })
export class SecurityQuoteLabelPipe implements PipeTransform {
  private readonly labels = inject(SecurityQuoteLabelService);

  /**
   * As a pure pipe it keeps returning the same stream for equal arguments, so `async` does not
   * subscribe anew on each check.
   */
  transform(time: number | null | undefined, isRealTime = false): Observable<string> {
    return this.labels.getSecurityQuoteLabel(time, isRealTime);
  }
}
