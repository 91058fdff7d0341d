import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { OpsToggleStatus } from './ops-toggle-modal.service';

/** The notice of a disturbed feature. */
@Component({
  selector: 'cvx-ops-toggle-modal',
  template: '{{ featureStatus().message }}',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OpsToggleModalComponent {
  readonly featureKey = input.required<string>();
  readonly featureStatus = input.required<OpsToggleStatus>();
  readonly blockingModalDismissible = input(true);
}
