import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Where each part of the overview stands; on a phone one below the other. */
@Component({
  selector: 'my-finances-flexbox',
  templateUrl: './flexbox.component.html',
  styleUrl: './flexbox.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FlexboxComponent {
  /** With one column the parts that belong into the right-hand one are left out. */
  readonly showTwoColumns = input(false);
  readonly isLargeScreen = input(false);
}
