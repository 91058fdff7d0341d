import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { PURPOSE_AND_EXTENT_HOST_API_SERVICE } from './purpose-and-extent-host-api';
import { PurposeAndExtentEscalationComponent } from './purpose-and-extent-escalation.component';

/** Reminds the customer for as long as the page around it is open. */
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
    // Without a result it was not the customer who closed it: the session ends, or the page has gone.
    void modal.closed.then((result) => result && host.finish(result));
  }
}
