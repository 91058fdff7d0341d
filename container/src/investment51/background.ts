/*
 * Bundles the providers that register `ForgetAgreementsEffects` with NgRx as a `Background`.
 */
import { provideEffects } from '@ngrx/effects';
import type { Background } from '../core/contract';
import { ForgetAgreementsEffects } from './store/forget-agreements.effects';

export const investment51: Background = { providers: [provideEffects(ForgetAgreementsEffects)] };
