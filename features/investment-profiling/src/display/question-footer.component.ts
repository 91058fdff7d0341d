import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { Direction, NavigationButtons } from '../contract';

/** The way back and the way on, at the bottom edge of the modal. */
@Component({
  selector: 'tmq-oip-question-footer',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuestionFooterComponent {
  readonly pageNavigationButtons = input<NavigationButtons | null>();
  readonly nextPageDisabled = input(false, { transform: booleanAttribute });
  readonly prevPageDisabled = input(false, { transform: booleanAttribute });
  readonly navigate = output<Direction>();
}
