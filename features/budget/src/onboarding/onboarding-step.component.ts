/*
 * Frames one step of the introduction with its progress, texts and button, around a drawing that
 * the parent passes in. The step number alone decides what is shown. The button only emits `next`,
 * and the parent either opens the following step or closes the modal. On creation the frame also
 * reports its modal to the controller, which is how closing it at any step gets recorded.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitIcon, KitPage, KitProgressCircle, ModalRef } from '@tx-q7700/kit';
import { OnboardingController } from './onboarding.controller';

/**
 * The order is the order of the steps, and the length decides which one is last. The template
 * writes the total as a plain 3, so it has to change together with this list.
 */
const STEPS = [
  {
    headline: 'micro.budget.onboarding.onboarding-part-1.headline',
    description: 'micro.budget.onboarding.onboarding-part-1.description',
  },
  {
    headline: 'micro.budget.onboarding.onboarding-part-2.headline',
    description: 'micro.budget.onboarding.onboarding-part-2.description',
  },
  {
    headline: 'micro.budget.onboarding.onboarding-part-3.headline',
    description: 'micro.budget.onboarding.onboarding-part-3.description',
  },
];

/** The frame of each step in the introduction. The drawing is passed as content. */
@Component({
  selector: 'app-onboarding-step',
  imports: [KitButton, KitFooter, KitIcon, KitPage, KitProgressCircle, TranslatePipe],
  styles: `
    kit-progress-circle {
      justify-self: center;
    }
    .drawing {
      display: grid;
      justify-content: center;
      margin-bottom: var(--kit-space-m);
    }
    p {
      margin-top: var(--kit-space-xs);
    }
  `,
  template: `
    <kit-page [title]="'micro.budget.onboarding.modal.title' | translate">
      <kit-progress-circle size="sm" themeColor="success" [value]="progress()">{{ step() }}/3</kit-progress-circle>
      <div>
        <div class="drawing" aria-hidden="true"><ng-content /></div>
        <h3>{{ texts().headline | translate }}</h3>
        <p>{{ texts().description | translate }}</p>
      </div>
      <kit-footer>
        @if (isLast()) {
          <button kitButton size="lg" (click)="next.emit()">
            {{ 'micro.budget.onboarding.modal.close' | translate }}
          </button>
        } @else {
          <button kitButton size="lg" (click)="next.emit()">
            {{ 'micro.budget.onboarding.modal.next' | translate }}<kit-icon name="arrow-more" />
          </button>
        }
      </kit-footer>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingStepComponent {
  /** The first step is 1. */
  readonly step = input.required<number>();
  /**
   * Emitted by the button of the last step too, where it means close.
   */
  readonly next = output();
  protected readonly isLast = computed(() => this.step() === STEPS.length);
  /**
   * Rounded down to whole percents: the steps give 33, 66 and 100.
   */
  protected readonly progress = computed(() => Math.floor((100 * this.step()) / STEPS.length));
  /**
   * Step 1 reads index 0. A number outside 1 to 3 finds no entry, and the template would fail when
   * it reads the headline.
   */
  protected readonly texts = computed(() => STEPS[this.step() - 1]);

  constructor() {
    // Needs a `ModalRef` from the injector, so the frame can be created only inside a modal. The
    // controller ignores a modal it already follows, so three steps in one modal lead to a single
    // save.
    inject(OnboardingController).follow(inject(ModalRef));
  }
}
