import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Where each part of the overview stands; on a phone one below the other. */
@Component({
  selector: 'my-finances-flexbox',
  templateUrl: './flexbox.component.html',
  styleUrl: './flexbox.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FlexboxComponent {
  /** Else there is no right-hand column, nor what belongs there. */
  readonly showTwoColumns = input(false);
  /** The style sheet sees to it. */
  readonly isLargeScreen = input(false);
}
