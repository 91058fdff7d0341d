/*
 * Runs the guide on screen: it asks for the tree when created, shows a spinner, the questions so
 * far or an error, and sends each answer to the store. The store answers with a new list of
 * questions, which adds or removes question components. That change is what tells the drawer to
 * scroll, while an accepted advice is passed on unchanged.
 */
import { ChangeDetectionStrategy, Component, inject, output, viewChildren } from '@angular/core';
import { outputFromObservable, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitEmptyState, KitSpinner } from '@tx-q7700/kit';
import { map, skip } from 'rxjs';
import { type GuideQuestion, loadQuestionGuide, updateQuestionGuide } from './contract';
import { ProductGuideQuestionComponent } from './product-guide-question.component';
import { ProductGuideFacade } from './product-guide.store';

/** Shows the questions of the guide, and the loan type that it recommends. */
@Component({
  selector: 'qzl-product-selection-guide',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, KitEmptyState, KitSpinner, ProductGuideQuestionComponent, TimingDirective, TranslatePipe],
  template: `
    @if (isLoading()) {
      <kit-spinner cvxTiming="qz-living_product-selection-guide" [expectedDuration]="1000" />
    }
    @for (question of questions(); track question.id) {
      <qzl-product-guide-question
        [class.newest]="$last"
        [question]="question"
        (answer)="update($event)"
        (finalAdvice)="advice.emit($event)"
      />
    }
    @if (hasError()) {
      <kit-card>
        <kit-empty-state
          iconName="warning"
          themeColor="warning"
          [title]="'filter_product_guide_error_title' | translate"
          [subtitle]="'filter_product_guide_error_text' | translate"
        />
      </kit-card>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-m);
    }
    kit-spinner {
      justify-self: center;
    }
    .newest {
      margin-bottom: 16px;
      animation: turn-in 0.3s ease-out 0.3s backwards;
    }
    @keyframes turn-in {
      from {
        opacity: 0;
        transform: rotateX(90deg);
      }
    }
    @media (prefers-reduced-motion: reduce) {
      .newest {
        animation: none;
      }
    }
  `,
})
export class ProductSelectionGuideComponent {
  private readonly guide = inject(ProductGuideFacade);
  /**
   * Questions are tracked by id, so an answered one keeps its component and only the ones after it
   * come and go. The scroll event builds on changes to this list.
   */
  private readonly shown = viewChildren(ProductGuideQuestionComponent);

  /**
   * Passes on the entry whose advice the customer accepted.
   */
  readonly advice = output<GuideQuestion>();
  /** Emits when other questions are shown, so that the drawer can scroll. */
  readonly questionEvent = outputFromObservable(
    toObservable(this.shown).pipe(
      skip(1),
      map(() => undefined),
    ),
  );

  /**
   * The template loops over this at once, so it starts as an empty list instead of undefined.
   */
  protected readonly questions = toSignal(this.guide.selectQuestionGuide$, { initialValue: [] });
  protected readonly isLoading = toSignal(this.guide.selectQuestionGuideLoading$);
  protected readonly hasError = toSignal(this.guide.selectHasError$);

  constructor() {
    // Loading also clears earlier answers. The state lives in the store and outlasts this
    // component, so without this a reopened guide would show the old path.
    this.guide.dispatch(loadQuestionGuide());
  }

  /**
   * The answer is not kept here; it comes back through `questions`, together with the next
   * question or advice.
   */
  protected update(updateQuestion: GuideQuestion): void {
    this.guide.dispatch(updateQuestionGuide({ updateQuestion }));
  }
}
