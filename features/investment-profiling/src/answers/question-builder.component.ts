import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { UntypedFormGroup } from '@angular/forms';
import type { AnswerChange, FlowPage, NavigationTrigger, Question } from '../contract';

/** One question of a page. */
@Component({
  selector: 'tmq-oip-question-builder',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuestionBuilderComponent {
  readonly question = input.required<Question>();
  readonly activePage = input<FlowPage>();
  readonly form = input.required<UntypedFormGroup>();
  readonly formUpdate = output<AnswerChange>();
  readonly navigationTriggered = output<NavigationTrigger>();
}
