import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The cover of the one or two customers whom an adviser works with. */
@Component({
  selector: 'advisor-view',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorViewComponent {}
