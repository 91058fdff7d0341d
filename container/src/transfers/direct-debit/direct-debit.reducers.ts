import type { ActionReducerMap } from '@ngrx/store';

/** They stand in the store beside those of the other recurring payments. */
export const directDebitSlices: ActionReducerMap<object> = {};
