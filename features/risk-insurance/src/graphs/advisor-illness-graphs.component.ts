import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'advisor-illness-graphs',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorIllnessGraphsComponent {}
