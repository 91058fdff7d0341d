/*
 * Shows one page of questions in a modal and sends the answers with the activation request. The
 * form lives in this component: answers arrive as events, are put into the form, and are read from
 * it when the customer moves on. Footer buttons, question triggers and the Enter key all end up in
 * navigate, which either closes the modal or saves through ProfileChangeService.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, viewChild } from '@angular/core';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import { InvestmentProfilingService } from '../../api/investment-profiling.service';
import type { AnswerChange, AnswersMap, Direction, FlowPage, NavigationTrigger } from '../../contract';
import { QuestionFooterComponent } from '../../display/question-footer.component';
import { toSavedAnswers } from '../../engine/answer-dates';
import { ProfilingFlowService, pushOrRemoveFormArrayControl, renewed } from '../../engine/profiling-flow.service';
import { QuestionsComponent } from '../../engine/questions.component';
import { ProfileChangeService } from '../profile-change.service';

/** Asks the last questions before a profile is activated. */
@Component({
  selector: 'tmq-oip-profile-activation-modal',
  imports: [KitTitle, QuestionFooterComponent, QuestionsComponent],
  template: `
    <kit-title>{{ page().questionPage?.pageTitle }}</kit-title>
    <div class="kit-stack">
      @if (page().questionPage?.pageDescription; as description) {
        <p class="kit-pre-line">{{ description }}</p>
      }
      <tmq-oip-questions
        [page]="page()"
        [questions]="questions()"
        [(form)]="form"
        (answered)="formUpdate($event)"
        (triggered)="navigationTriggered($event)"
        (enterPressed)="navigate('NEXT')"
      />
    </div>
    <tmq-oip-question-footer
      [pageNavigationButtons]="page().navigationButtonsV2"
      [nextPageDisabled]="change.isSaving()"
      [prevPageDisabled]="change.isSaving()"
      (navigate)="navigate($event)"
    />
  `,
  providers: [ProfileChangeService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileActivationModalComponent {
  private readonly gateway = inject(InvestmentProfilingService);
  private readonly flow = inject(ProfilingFlowService);
  private readonly modal = inject(ModalRef);
  private readonly questionsView = viewChild.required(QuestionsComponent);
  protected readonly change = inject(ProfileChangeService);

  readonly investmentProfileId = input.required<string>();
  readonly page = input.required<FlowPage>();

  protected readonly questions = computed(() => this.page().questionPage?.pageForm ?? []);
  /**
   * Built again when the questions change, which drops the answers given so far.
   */
  protected readonly form = linkedSignal(() => this.flow.formBuilder(this.questions()));

  protected formUpdate(change: AnswerChange): void {
    pushOrRemoveFormArrayControl(this.form(), change);
    // The call above works on the form that the signal already holds, which the signal can't
    // notice. This update is what passes the change on to its readers.
    this.form.update(renewed);
  }

  /**
   * Reduces the triggers to two directions. BACK, CLOSE and ABORT become PREV; any other trigger
   * becomes NEXT and so tries to save.
   */
  protected navigationTriggered(trigger: NavigationTrigger): void {
    this.navigate(['BACK', 'CLOSE', 'ABORT'].includes(trigger) ? 'PREV' : 'NEXT');
  }

  protected navigate(direction: Direction): void {
    // The modal has a single page, so going back means closing it without sending anything.
    if (direction === 'PREV') return void this.modal.close();
    const form = this.form();
    // An invalid form stops here, before any request, and the question list shows what is wrong.
    if (form.invalid) return this.questionsView().showErrors();
    const id = this.investmentProfileId();
    // Leaves out null and undefined, but keeps false, 0 and an empty string. For example, { a:
    // 'x', b: null } becomes { a: { value: 'x' } }.
    const given: AnswersMap = Object.fromEntries(
      Object.entries(form.value as object).flatMap(([name, value]) =>
        value === null || value === undefined ? [] : [[name, { value: value as unknown }]],
      ),
    );
    const answers = toSavedAnswers(given);
    void this.change.save(
      `activation of profile ${id}`,
      answers,
      this.gateway.activateProfile(id, answers),
      'investmentProfileDetails.activated',
    );
  }
}
