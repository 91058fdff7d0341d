/*
 * Registers the effects class, which starts listening once these providers are set up.
 */
import { provideEffects } from '@ngrx/effects';
import type { Background } from '../../core/contract';
import { DirectDebitEntryEffects } from './creation/direct-debit-entry.effects';

export const directDebit: Background = { providers: [provideEffects(DirectDebitEntryEffects)] };
