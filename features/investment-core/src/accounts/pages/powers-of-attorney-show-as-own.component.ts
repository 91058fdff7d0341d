import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cx3-powers-of-attorney-show-as-own',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PowersOfAttorneyShowAsOwnComponent {}
