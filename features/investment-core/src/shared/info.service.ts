/*
 * Answers the request for market indices with undefined straight away and completes, without
 * loading anything.
 */
import { Injectable } from '@angular/core';
import { of } from 'rxjs';
import type { InfoService as InfoServiceContract } from '../contract';

@Injectable({ providedIn: 'root' })
export class InfoService implements InfoServiceContract {
  getMarketIndices(): ReturnType<InfoServiceContract['getMarketIndices']> {
    return of(undefined);
  }
}
