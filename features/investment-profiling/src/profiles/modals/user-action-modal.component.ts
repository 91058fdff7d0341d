import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import type { UserActionEntry } from '../../contract';
import { OverviewActionsComponent } from './overview-actions.component';

/** All that can be done, each with its explanation. Closes with the choice. */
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
  /** What the action opens lies above this modal: so it closes itself, not the topmost one. */
  protected readonly modal = inject(ModalRef);

  readonly title = input('');
  readonly actions = input<readonly UserActionEntry[] | null>();
}
