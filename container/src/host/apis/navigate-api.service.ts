/*
 * Hands navigation by id on to the `navigate` entry of the SDK configuration, taking one emission
 * per call so that no subscription stays behind.
 */
import { inject, Injectable } from '@angular/core';
import type { NavigateApi } from '@tx-q7700/corvelle-sdk';
import { take } from 'rxjs';
import { CONTAINER_SDK_CONFIG } from '../contract';

@Injectable({ providedIn: 'root' })
export class NavigateApiService implements NavigateApi {
  private readonly config = inject(CONTAINER_SDK_CONFIG);

  navigateToId(id: string, params?: object): void {
    this.config.pipe(take(1)).subscribe(({ navigate }) => navigate.navigateToId(id, params));
  }
}
