/*
 * Hands the providers of PrivateBankingHostModule to the container as a background.
 */
import { importProvidersFrom } from '@angular/core';
import type { Background } from '../core/contract';
import { PrivateBankingHostModule } from './private-banking-host';

export const contact: Background = { providers: [importProvidersFrom(PrivateBankingHostModule)] };
