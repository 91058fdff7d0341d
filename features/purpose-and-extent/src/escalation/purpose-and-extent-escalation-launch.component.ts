import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { PURPOSE_AND_EXTENT_HOST_API_SERVICE } from './purpose-and-extent-host-api';
import { PurposeAndExtentEscalationComponent } from './purpose-and-extent-escalation.component';

/** Shows the reminder in a modal while this element is on the page. */
@Component({
  selector: 'cx1-purpose-and-extent-escalation-launch',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurposeAndExtentEscalationLaunchComponent {
  constructor() {
    const host = inject(PURPOSE_AND_EXTENT_HOST_API_SERVICE);
    const modal = inject(Overlays).showModal<'completed' | 'postponed'>({
      component: PurposeAndExtentEscalationComponent,
      size: 'medium',
      customHeight: '700px',
      title: inject(TranslateService).instant('purpose-and-extent.title'),
    });
    inject(DestroyRef).onDestroy(() => void modal.close());
    // Without a result, the app has closed the modal and not the customer: the session has ended, or the page was left.
    void modal.closed.then((result) => result && host.finish(result));
  }
}
