import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Arranges the parts of the overview in two columns, or in one column on a phone. */
@Component({
  selector: 'my-finances-flexbox',
  templateUrl: './flexbox.component.html',
  styleUrl: './flexbox.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FlexboxComponent {
  /** With one column, the parts of the right-hand column are left out. */
  readonly showTwoColumns = input(false);
  readonly isLargeScreen = input(false);
}
