import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import type { UserActionEntry } from '../../contract';
import { OverviewActionsComponent } from './overview-actions.component';

/** All available actions with their explanations. Closes when the customer selects one. */
@Component({
  selector: 'tmq-oip-user-action-modal',
  imports: [KitTitle, OverviewActionsComponent],
  template: `
    <kit-title>{{ title() }}</kit-title>
    @if (actions(); as actions) {
      <tmq-oip-overview-actions [actions]="actions" (click)="modal.close()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserActionModalComponent {
  /** Closes this modal, not the topmost one: the selected action may already have opened another modal above it. */
  protected readonly modal = inject(ModalRef);

  readonly title = input('');
  readonly actions = input<readonly UserActionEntry[] | null>();
}
