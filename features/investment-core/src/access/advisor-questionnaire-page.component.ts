/*
 * Loads the trading class whose id is in the route and takes an adviser from the quiz to a note
 * about it. A successful load goes straight on to the quiz, unless the customer already has
 * access: then an alert is shown and the page is left. The quiz reports back through a callback
 * that sets `completed`, and this signal switches the template between the start button and the
 * closing part with the comment field. While no trading class is set and nothing is loading, the
 * template offers a retry instead. The state sits in signals, so changes reach the template
 * despite OnPush.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, IfFeatureEnabledDirective, NAVIGATE_API, Orders } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitFormField,
  KitInput,
  KitLoading,
  KitPage,
  KitSectionHeader,
  Overlays,
} from '@tx-q7700/kit';
import { finalize, take } from 'rxjs';
import { FailedLoadingComponent } from '../kit';
import { TradingAccessQuizService } from './trading-access-quiz.service';
import { type AdvisorQuestionnaireSetup, TradingAccessRepositoryService } from './trading-access-repository.service';

const KEY = 'trading-access.advisory-container';

/** The page on which an adviser goes through the quiz with a customer, and writes notes about it. */
@Component({
  selector: 'cx3-advisor-questionnaire-page',
  imports: [
    FailedLoadingComponent,
    IfFeatureEnabledDirective,
    KitButton,
    KitCard,
    KitFormField,
    KitInput,
    KitLoading,
    KitPage,
    KitSectionHeader,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <kit-page [title]="'trading-access.overview.header' | translate">
      <kit-loading [loading]="loading()">
        @if (tradingClass(); as tradingClass) {
          <div class="kit-stack">
            @if (completed()) {
              <h2
                [innerHTML]="
                  'trading-access.advisory-container.title-completed' | translate: { name: tradingClass.name }
                "
              ></h2>
              @if (customerPhysicalMedia()) {
                <kit-card hasPadding>
                  <kit-section-header
                    slot="header"
                    [title]="'trading-access.advisory-container.media-choice.title' | translate"
                  />
                  <div class="kit-stack">
                    <p>{{ 'trading-access.advisory-container.media-choice.text-1' | translate }}</p>
                    <p>{{ 'trading-access.advisory-container.media-choice.text-2' | translate }}</p>
                  </div>
                </kit-card>
              }
              <form
                *cvxIfFeatureEnabled="'cx3.trading-access.advisor.comment-field.RELEASE'"
                (submit)="$event.preventDefault(); saveComment()"
              >
                <kit-form-field
                  aria-live="polite"
                  [label]="'trading-access.advisory-container.comments-label' | translate"
                  [message]="statusMessage()"
                  [hasError]="hasError()"
                >
                  <textarea kitInput rows="4" data-testid="comment" [formControl]="comment"></textarea>
                </kit-form-field>
                <button kitButton type="submit" data-testid="save" [disabled]="saving()">
                  {{ 'trading-access.advisory-container.save-comments-btn' | translate }}
                </button>
              </form>
              <div>
                <button kitButton attentionLevel="3" data-testid="back" (click)="goBack()">
                  {{ 'trading-access.advisory-container.back-btn' | translate }}
                </button>
              </div>
            } @else {
              <h2 [innerHTML]="'trading-access.advisory-container.title' | translate: { name: tradingClass.name }"></h2>
              <div>
                <button kitButton data-testid="start" (click)="startQuiz()">
                  {{ 'trading-access.advisory-container.start-btn' | translate }}
                </button>
              </div>
            }
          </div>
        } @else {
          <cx3-investment-failed-loading (retry)="load()" />
        }
      </kit-loading>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorQuestionnairePageComponent {
  private readonly apis = inject(ApiAcquisitionService);
  /**
   * Read once from the snapshot, so an existing instance doesn't notice a later change of the
   * route parameter. It is null on a route without `:id`.
   */
  private readonly classId = inject(ActivatedRoute).snapshot.paramMap.get('id');
  private readonly lifetime = inject(DestroyRef);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly quiz = inject(TradingAccessQuizService);
  private readonly repository = inject(TradingAccessRepositoryService);
  private readonly translate = inject(TranslateService);

  protected readonly key = KEY;
  /**
   * Undefined until a setup has arrived. The template, `startQuiz` and `saveComment` all take that
   * as having no class to work with.
   */
  protected readonly tradingClass = signal<AdvisorQuestionnaireSetup['tradingClass'] | undefined>(undefined);
  protected readonly customerPhysicalMedia = signal(false);
  protected readonly loading = signal(false);
  /**
   * Holds the result of the latest quiz. It stays false after a quiz that wasn't passed, so the
   * start button remains and the adviser can open the quiz again.
   */
  protected readonly completed = signal(false);
  /**
   * `nonNullable` keeps the value a string even after a reset, so `saveComment` can trim it
   * without a null check.
   */
  protected readonly comment = new FormControl('', { nonNullable: true });
  protected readonly saving = signal(false);
  /**
   * Describes the last finished save, together with `statusMessage`. Both keep their values while
   * the adviser types and change when the next save has an outcome.
   */
  protected readonly hasError = signal(false);
  protected readonly statusMessage = signal('');

  constructor() {
    this.load();
  }

  protected load(): void {
    // Without an id there is nothing to ask for, so the method ends before `loading` is set and
    // `tradingClass` stays undefined.
    if (!this.classId) return;
    this.loading.set(true);
    this.repository
      .getAdvisorQuestionnaireSetup(this.classId)
      .pipe(
        take(1),
        finalize(() => this.loading.set(false)),
        takeUntilDestroyed(this.lifetime),
      )
      .subscribe({
        next: ({ tradingClass, customerPhysicalMedia }) => {
          this.tradingClass.set(tradingClass);
          this.customerPhysicalMedia.set(customerPhysicalMedia);
          // `finalize` runs after this handler, so the loading state is ended here, before the
          // quiz or the alert opens. `finalize` is still needed for an error and for a page that
          // is destroyed during the request.
          this.loading.set(false);
          this.startQuiz();
        },
        // The page shows the error itself.
        error: () => {},
      });
  }

  /**
   * Runs after each successful load and again from the start button. It does nothing until a
   * trading class is set.
   */
  protected startQuiz(): void {
    const tradingClass = this.tradingClass();
    if (!tradingClass) return;
    const { id, name, hasAccess } = tradingClass;
    // A customer with access doesn't get the quiz, so `completed` stays false on this path and the
    // page is left after the alert. Otherwise the callback stores the result. A quiz closed
    // without a result passes undefined, which the default turns into false.
    if (hasAccess) void this.leaveAfterAlert(name);
    else this.quiz.openQuizModalForClass({ id, name }, (isPassed = false) => this.completed.set(isPassed));
  }

  protected async saveComment(): Promise<void> {
    // Trimmed before the check, so a comment of spaces alone counts as empty and isn't sent. The
    // text field itself keeps what the adviser typed.
    const comment = this.comment.value.trim();
    const tradingClass = this.tradingClass();
    if (!comment || !tradingClass) return;
    const { id } = tradingClass;
    const name = this.translate.instant('trading-access.advisory-container.comments-label') as string;
    // Disables the save button while the order is in progress, so a second click can't place the
    // same comment again.
    this.saving.set(true);
    // The request is handed to `send` inside the order, and the result comes back as an outcome.
    // For a class with the id `7`, `about` is `comment 7`, which ties the order to that class.
    const { outcome } = await this.orders.place({ name, about: `comment ${id}`, change: comment }, ({ send }) =>
      send(this.repository.putComment({ comment }, id)),
    );
    this.saving.set(false);
    // Any outcome other than `done` counts as not saved, including one that is merely uncertain.
    // The message and the error state are both derived from this one value, so they can't
    // contradict each other.
    const isSaved = outcome === 'done';
    this.hasError.set(!isSaved);
    this.statusMessage.set(
      this.translate.instant(
        isSaved
          ? 'trading-access.advisory-container.comments-saved'
          : 'trading-access.advisory-container.error-state.subtitle',
      ) as string,
    );
  }

  protected async goBack(): Promise<void> {
    (await this.apis.getApi(NAVIGATE_API)).navigateToId('HWQ.trading-accesses');
  }

  private async leaveAfterAlert(name: string): Promise<void> {
    // Passes the class name as a parameter to each text, so that a translation can mention it.
    const text = (key: string) => this.translate.instant(key, { name }) as string;
    await this.overlays.showAlert({
      title: '',
      message: text('trading-access.advisory-container.access-alert.message'),
      okBtn: text('trading-access.advisory-container.access-alert.okBtn'),
      icon: { name: 'warning', themeColor: 'warning' },
    });
    // Waits for the alert to close first, so the adviser can read the reason before the page
    // changes.
    await this.goBack();
  }
}
