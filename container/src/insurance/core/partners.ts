/*
 * Finds the insurance partner that belongs to the current bank. The configuration maps the bank
 * number to a partner id, and the id selects an entry of `partners`, whose addresses and image
 * paths are built by `partner`. Others inject the result through `INSURANCE_PARTNER`.
 */
import { inject, InjectionToken } from '@angular/core';
import { insurancePartners } from '@tx-q7700/config';
import { ENVIRONMENT } from '../../core/contract';
import { BancassurancePartner } from './contract';

/** The links of an insurance partner, and its pictures in the app. */
export interface InsurancePartner {
  readonly id: BancassurancePartner;
  readonly name: string;
  readonly logo: string;
  readonly banner: string;
  readonly links: {
    readonly private: string;
    readonly business: string;
    readonly agriculture: string;
    readonly quotesCalculator: string;
    readonly benefits: string;
    readonly login: string;
    readonly reportClaim: string;
  };
}

/**
 * `site` must end with a slash, because the page names are appended directly. With the file `abc`,
 * the logo is `assets/bancassurance/logos/abc.svg`.
 */
const partner = (id: BancassurancePartner, name: string, file: string, site: string): InsurancePartner => ({
  id,
  name,
  logo: `assets/bancassurance/logos/${file}.svg`,
  banner: `assets/bancassurance/backgrounds/${file}-770x257-85.jpg`,
  links: {
    private: `${site}privat`,
    business: `${site}erhverv`,
    agriculture: `${site}landbrug`,
    quotesCalculator: `${site}beregn-pris`,
    benefits: `${site}bankens-kunder`,
    login: `${site}login`,
    reportClaim: `${site}anmeld-skade`,
  },
});
const partners = {
  SOR_VANA: partner(BancassurancePartner.SOR_VANA, 'Sorvana', 'sor-vana', 'https://www.sorvana.example/'),
  TRYVENA: partner(BancassurancePartner.TRYVENA, 'Tryvena', 'tryvena', 'https://www.tryvena.example/'),
};

/** The bank's insurance partner; undefined if it has none. */
export const INSURANCE_PARTNER = new InjectionToken<InsurancePartner | undefined>('INSURANCE_PARTNER', {
  providedIn: 'root',
  // Runs once, at the first injection, and the root injector keeps the result.
  factory: () => {
    const id = insurancePartners[inject(ENVIRONMENT).bank.bankNumber];
    // Without an id, this returns before the lookup.
    return id && partners[id];
  },
});
