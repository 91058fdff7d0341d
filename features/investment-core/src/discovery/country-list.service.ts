import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { InvestmentRestUrls } from '../contract';
import { buildRequestOptions } from '../gateway';
import type { CountryDetails } from '../gateway';

@Injectable({ providedIn: 'root' })
export class CountryListService {
  private readonly client = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  getCountryDetails(countryId: string): Observable<CountryDetails> {
    return this.client.get(
      InvestmentRestUrls.countryDetails,
      buildRequestOptions(this.headers, { queryParams: { countryId } }),
    );
  }
}
