import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'qzl-add-home-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class AddHomeButtonComponent {}
