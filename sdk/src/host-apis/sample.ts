import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

/** Lets developers check that the gateway of the mortgage partner Vantor answers. */
export interface SampleApi {
  getExamples(): Observable<readonly { readonly text: string }[]>;
}

export const SAMPLE_API = new ApiIdentifier<SampleApi>('sample');
