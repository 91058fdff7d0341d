import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The views that an adviser may open. */
@Component({
  selector: 'my-finances-view-selector',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ViewSelectorComponent {}
