import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { GatewayClient, HttpHeaderService } from '../../core/contract';
import type { Country, Declaration } from './contract';

const PATH = 'cvx/general/customeragreement';

/** The customer's agreement with the bank, and the declaration that it is made of. */
@Injectable({ providedIn: 'root' })
export class NationalityAndTaxService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  getCountryList(): Observable<{ countries: readonly Country[] }> {
    return this.gateway.get(`${PATH}/countries`, { headers: this.headers.getVersionHeader('2.0') });
  }

  /** What the customer has declared before. */
  getNationalityAndTaxCountries(): Observable<Declaration> {
    return this.gateway.get(`${PATH}/nationalitiesandtaxcountries`, { headers: this.headers.getVersionHeader('1.0') });
  }

  /** The agreement to read, made from the declaration. */
  createDocument(body: Declaration): Observable<{ agreementTextHtml: string }> {
    return this.gateway.post(`${PATH}/createdocument`, body, { headers: this.headers.getVersionHeader('1.0') });
  }

  initiateSignFlow(body: Declaration): Observable<{ signId: string; signRequired: boolean }> {
    return this.gateway.post(`${PATH}/complete`, body, { headers: this.headers.getVersionHeader('1.0') });
  }
}
