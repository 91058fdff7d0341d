import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PurposeAndExtentApiService } from './purpose-and-extent-api.service';

/** Opens the questionnaire where no other application does. */
@Component({
  selector: 'cx1-purpose-and-extent-demo',
  template: `Component only for demo purposes.`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurposeAndExtentDemoComponent {
  constructor() {
    void inject(PurposeAndExtentApiService).openModal();
  }
}
