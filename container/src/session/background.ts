/*
 * Offers the providers of the signing module as a `Background`.
 */
import { importProvidersFrom } from '@angular/core';
import type { Background } from '../core/contract';
import { SignApiModule } from './signing/sign-api.module';

export const session: Background = { providers: [importProvidersFrom(SignApiModule)] };
