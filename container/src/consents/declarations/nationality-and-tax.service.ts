import { inject, Injectable } from '@angular/core';
import { id, list, type Read, record, text, understand, whole } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { GatewayClient, HttpHeaderService } from '../../core/contract';
import type { Country, Declaration, TaxCountry } from './contract';

const PATH = 'cvx/general/customeragreement';

interface Completion {
  readonly signId: string;
  /** Only an explicit `false` means that the bank needs no signature. */
  readonly signRequired?: boolean;
}

const country = record<TaxCountry>({ countryCode: text });
/**
 * The new declaration replaces the previous one. So this fails if any country can't be read: that country would be
 * lost.
 */
const all: Read<TaxCountry[]> = (value, place) => whole(country)(value ?? [], place);
const declaration = record<Declaration>({ nationalities: all, taxCountries: all });
const completion: Read<Completion> = (value, place) =>
  record<Completion>((value as Completion | null)?.signRequired === false ? {} : { signId: id })(value, place);

/** The requests about the customer's declaration, and about the agreement that is made from it. */
@Injectable({ providedIn: 'root' })
export class NationalityAndTaxService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  getCountryList(): Observable<{ countries: readonly Country[] }> {
    return this.gateway
      .get(`${PATH}/countries`, { headers: this.headers.getVersionHeader('2.0') })
      .pipe(understand(record<{ countries: readonly Country[] }>({ countries: list(country) })));
  }

  /** Loads the customer's previous declaration. */
  getNationalityAndTaxCountries(): Observable<Declaration> {
    return this.gateway
      .get(`${PATH}/nationalitiesandtaxcountries`, { headers: this.headers.getVersionHeader('1.0') })
      .pipe(understand(declaration));
  }

  /** Creates the text of the agreement from the declaration. */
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
