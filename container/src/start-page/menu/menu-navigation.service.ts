import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { Go, type MenuItem } from '../../core/contract';

@Injectable({ providedIn: 'root' })
export class MenuNavigationService {
  private readonly location = inject(Location);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);

  /** Reports the click to telemetry, and opens the row's page if it has one. */
  open(item: MenuItem | undefined): void {
    this.telemetry.trackUserAction({
      type: 'cx1_mobile_menuitem',
      menuid: item?.id ?? '',
      menutitle: item?.title ?? '',
    });
    if (item?.link?.mobileLink) this.store.dispatch(Go.withRelativeUrl(item.link.mobileLink, this.location));
  }
}
