/*
 * Opens the questionnaire as soon as the component is created, with no customer id and without
 * asking to skip the introduction, and ignores the result.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PurposeAndExtentApiService } from './purpose-and-extent-api.service';

/** Opens the questionnaire directly, to try this application alone. */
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
