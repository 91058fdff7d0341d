import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { InvestmentRestUrls } from '../contract';
import type { CountryDetails } from '../gateway';
import { country } from '../gateway/data/answers';
import { InvestmentGateway } from '../gateway/data/investment-gateway';

@Injectable({ providedIn: 'root' })
export class CountryListService {
  private readonly gateway = inject(InvestmentGateway);

  getCountryDetails(countryId: string): Observable<CountryDetails> {
    return this.gateway
      .get(InvestmentRestUrls.countryDetails, { queryParams: { countryId } })
      .pipe(understand(country));
  }
}
