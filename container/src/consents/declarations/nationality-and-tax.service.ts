import { inject, Injectable } from '@angular/core';
import { id, list, type Read, record, text, understand, whole } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { GatewayClient, HttpHeaderService } from '../../core/contract';
import type { Country, Declaration, TaxCountry } from './contract';

const PATH = 'cvx/general/customeragreement';

interface Completion {
  readonly signId: string;
  /** The bank may accept a declaration without a signature, but only by saying so. */
  readonly signRequired?: boolean;
}

const country = record<TaxCountry>({ countryCode: text });
/** What the customer declares takes the place of all that he has declared before: none may get lost on the way. */
const all: Read<TaxCountry[]> = (value, place) => whole(country)(value ?? [], place);
const declaration = record<Declaration>({ nationalities: all, taxCountries: all });
const completion: Read<Completion> = (value, place) =>
  record<Completion>((value as Completion | null)?.signRequired === false ? {} : { signId: id })(value, place);

/** The customer's agreement with the bank, and the declaration that it is made of. */
@Injectable({ providedIn: 'root' })
export class NationalityAndTaxService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  getCountryList(): Observable<{ countries: readonly Country[] }> {
    return this.gateway
      .get(`${PATH}/countries`, { headers: this.headers.getVersionHeader('2.0') })
      .pipe(understand(record<{ countries: readonly Country[] }>({ countries: list(country) })));
  }

  /** What the customer has declared before. */
  getNationalityAndTaxCountries(): Observable<Declaration> {
    return this.gateway
      .get(`${PATH}/nationalitiesandtaxcountries`, { headers: this.headers.getVersionHeader('1.0') })
      .pipe(understand(declaration));
  }

  /** The agreement to read, made from the declaration. */
  createDocument(body: Declaration): Observable<{ agreementTextHtml: string }> {
    return this.gateway
      .post(`${PATH}/createdocument`, body, { headers: this.headers.getVersionHeader('1.0') })
      .pipe(understand(record<{ agreementTextHtml: string }>({ agreementTextHtml: text })));
  }

  initiateSignFlow(body: Declaration): Observable<Completion> {
    return this.gateway
      .post(`${PATH}/complete`, body, { headers: this.headers.getVersionHeader('1.0') })
      .pipe(understand(completion));
  }
}
