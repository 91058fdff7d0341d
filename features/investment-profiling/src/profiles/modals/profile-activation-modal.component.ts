import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
} from '@angular/core';
import { UntypedFormGroup } from '@angular/forms';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import { QuestionBuilderComponent } from '../../answers/question-builder.component';
import { InvestmentProfilingService } from '../../api/investment-profiling.service';
import type { AnswerChange, AnswersMap, Direction, FlowPage, NavigationTrigger } from '../../contract';
import { QuestionFooterComponent } from '../../display/question-footer.component';
import { toSavedAnswers } from '../../engine/answer-dates';
import { ProfilingFlowService, setAnswer } from '../../engine/profiling-flow.service';
import { ProfileChangeService } from '../profile-change.service';

/** Asks the last questions before a profile holds for the customer's investments. */
@Component({
  selector: 'tmq-oip-profile-activation-modal',
  imports: [KitTitle, QuestionBuilderComponent, QuestionFooterComponent],
  template: `
    <kit-title>{{ page().questionPage?.pageTitle }}</kit-title>
    <div class="kit-stack">
      @if (page().questionPage?.pageDescription; as description) {
        <p class="kit-pre-line">{{ description }}</p>
      }
      @for (question of questions(); track question.controlName) {
        <section role="group" [attr.aria-labelledby]="question.text ? 'activation-' + question.controlName : null">
          @if (question.text) {
            <h2 class="kit-text-md kit-bold" [id]="'activation-' + question.controlName">{{ question.text }}</h2>
          }
          @if (question.description) {
            <p class="kit-text-sm kit-muted">{{ question.description }}</p>
          }
          <tmq-oip-question-builder
            [question]="question"
            [activePage]="page()"
            [form]="form()"
            (formUpdate)="formUpdate($event)"
            (navigationTriggered)="navigationTriggered($event)"
          />
        </section>
      }
    </div>
    <tmq-oip-question-footer
      [pageNavigationButtons]="page().navigationButtonsV2"
      [nextPageDisabled]="change.isSaving()"
      [prevPageDisabled]="change.isSaving()"
      (navigate)="navigate($event)"
    />
  `,
  styles: `
    tmq-oip-question-builder {
      display: block;
      margin-top: 8px;
    }
  `,
  providers: [ProfileChangeService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileActivationModalComponent {
  private readonly gateway = inject(InvestmentProfilingService);
  private readonly flow = inject(ProfilingFlowService);
  private readonly modal = inject(ModalRef);
  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly change = inject(ProfileChangeService);

  readonly investmentProfileId = input.required<string>();
  readonly page = input.required<FlowPage>();

  protected readonly questions = computed(() => this.page().questionPage?.pageForm ?? []);
  protected readonly form = linkedSignal(() => this.flow.formBuilder(this.questions()));

  protected formUpdate({ controlName, value, questionType }: AnswerChange): void {
    const form = this.form();
    const before = form.controls[controlName]?.value as unknown;
    const isList = questionType === 'MULTIPLE_SELECT' && Array.isArray(before);
    setAnswer(form, controlName, isList ? toggle(before, value) : value);
    this.refresh();
  }

  protected navigationTriggered(trigger: NavigationTrigger): void {
    this.navigate(['BACK', 'CLOSE', 'ABORT'].includes(trigger) ? 'PREV' : 'NEXT');
  }

  protected navigate(direction: Direction): void {
    if (direction === 'PREV') return void this.modal.close();
    const form = this.form();
    if (form.invalid) return this.showErrors();
    const id = this.investmentProfileId();
    const answers: AnswersMap = Object.fromEntries(
      Object.entries(form.value as object).flatMap(([name, value]) =>
        value === null || value === undefined ? [] : [[name, { value: value as unknown }]],
      ),
    );
    void this.change.save(
      this.gateway.activateProfile(id, toSavedAnswers(answers)),
      'investmentProfileDetails.activated',
    );
  }

  private showErrors(): void {
    this.form().markAllAsTouched();
    this.refresh();
    const wrong = this.questions().findIndex(({ controlName }) => this.form().controls[controlName]?.invalid);
    afterNextRender(
      () => {
        const question = this.host.querySelectorAll('section')[wrong];
        const field = question?.querySelector<HTMLElement>(
          'input, textarea, button, ion-select, ion-radio, ion-checkbox',
        );
        (field?.shadowRoot?.querySelector('button') ?? field)?.focus();
      },
      { injector: this.injector },
    );
  }

  /** The questions notice a new group. */
  private refresh(): void {
    this.form.update(({ controls }) => new UntypedFormGroup({ ...controls }));
  }
}

const toggle = (values: readonly unknown[], value: unknown) =>
  values.includes(value) ? values.filter((one) => one !== value) : [...values, value];
