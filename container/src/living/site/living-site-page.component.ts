import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'qzl-living-site-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class LivingSitePageComponent {}
