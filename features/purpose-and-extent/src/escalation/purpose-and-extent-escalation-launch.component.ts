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
    const modal = inject(Overlays).showModal<'completed'>({
      component: PurposeAndExtentEscalationComponent,
      size: 'medium',
      customHeight: '700px',
      title: inject(TranslateService).instant('purpose-and-extent.title'),
    });
    let isLeft = false;
    inject(DestroyRef).onDestroy(() => {
      isLeft = true;
      void modal.close();
    });
    void modal.closed.then((result) => (isLeft ? undefined : host.finish(result ?? 'postponed')));
  }
}
