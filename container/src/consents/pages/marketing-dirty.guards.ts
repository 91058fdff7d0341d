/*
 * Holds back the navigation away from a marketing page until the matching service has answered.
 * Outside the settings both guards let the customer go at once, whatever the dirty flag says.
 */
import { inject, Injectable } from '@angular/core';
import type { CanDeactivate } from '@angular/router';
import { type Observable, of } from 'rxjs';
import { DeactivatePermissionsService, MarketingPartnersDeactivationService } from './deactivate-permissions.service';

/**
 * The guards read this from the component being left, so the pages must keep `settingsMode`
 * public.
 */
interface SettingsPage {
  readonly settingsMode: boolean;
}

@Injectable({ providedIn: 'root' })
export class MarketingDirtyGuard implements CanDeactivate<SettingsPage> {
  private readonly permissions = inject(DeactivatePermissionsService);

  canDeactivate({ settingsMode }: SettingsPage): Observable<boolean> {
    return settingsMode ? this.permissions.checkMarketingDeactivation() : of(true);
  }
}

@Injectable({ providedIn: 'root' })
export class MarketingPartnersDirtyGuard implements CanDeactivate<SettingsPage> {
  private readonly permissions = inject(MarketingPartnersDeactivationService);

  canDeactivate({ settingsMode }: SettingsPage): Observable<boolean> {
    return settingsMode ? this.permissions.checkMarketingPartnersDeactivation() : of(true);
  }
}
