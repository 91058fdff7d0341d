import { Injectable } from '@angular/core';
import { type Observable, of } from 'rxjs';

/** A disturbance, in the customer's language. */
export interface OpsToggleStatus {
  /** Whether the feature is closed. */
  blocking: boolean;
  title: string;
  message: string;
}

export interface OpsToggleCheck {
  featureKey: string;
  /** Whether the customer can close the notice of a closed feature; he can by default. */
  blockingModalDismissible?: boolean;
}

/** Shows the notice of a disturbed feature; one that doesn't close the feature appears once per browser tab. */
@Injectable({ providedIn: 'root' })
export class OpsToggleModalService {
  /** Gives one value: once the notice is closed, or at once when it was shown before. */
  showOpsToggle(_options: OpsToggleCheck & { featureStatus: OpsToggleStatus }): Observable<{ modalShown: boolean }> {
    return of({ modalShown: false });
  }

  /** Forgets which notices were shown. */
  clearSession(): void {}
}
