/*
 * Turns clicks and triggers into store actions and shows the page that the store then holds. Going
 * forward passes three gates in order: nothing is loading or being asked, the answers are valid,
 * and the customer accepts any alert. Going back skips the last two. The end of a module leaves
 * through one output, whether the store marks it complete, the server ends the profiling, or the
 * customer closes or aborts. In the last case unsaved answers are saved first.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  output,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  KitButton,
  KitCard,
  KitFailed,
  KitFooter,
  KitLoadingOverlay,
  KitPlaceholder,
  KitSteps,
  KitTitle,
} from '@tx-q7700/kit';
import { distinctUntilChanged, filter, firstValueFrom, skip } from 'rxjs';
import { ChapterComponent } from '../answers/chapter.component';
import { IntroPageComponent } from '../answers/intro-page.component';
import {
  type Direction,
  type EndReason,
  FlowActions,
  FooterTypeEnum,
  type NavigationTrigger,
  PageTypeEnum,
  selectFlowModuleComplete,
  selectFlowState,
  selectPagePosition,
} from '../contract';
import { ChapterFooterComponent } from '../display/chapter-footer.component';
import { QuestionFooterComponent } from '../display/question-footer.component';
import { PageAlertsService } from './page-alerts.service';
import { PageAnswersService } from './page-answers.service';
import { QuestionsComponent } from './questions.component';

/**
 * Narrows the trigger, so that it can be passed on as the reason for the end.
 */
const isEnd = (trigger: NavigationTrigger): trigger is 'CLOSE' | 'ABORT' => trigger === 'CLOSE' || trigger === 'ABORT';

/** Shows the current page of the flow, with its back and next buttons. */
@Component({
  selector: 'tmq-oip-profiling',
  imports: [
    ChapterComponent,
    ChapterFooterComponent,
    IntroPageComponent,
    KitButton,
    KitCard,
    KitFailed,
    KitFooter,
    KitLoadingOverlay,
    KitPlaceholder,
    KitSteps,
    KitTitle,
    QuestionFooterComponent,
    QuestionsComponent,
    TranslatePipe,
  ],
  templateUrl: './profiling-page.component.html',
  styleUrl: './profiling-page.component.css',
  providers: [PageAnswersService, PageAlertsService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilingPageComponent {
  readonly flowCompleted = output<EndReason>();

  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly alerts = inject(PageAlertsService);
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly questions = viewChild(QuestionsComponent);
  protected readonly answers = inject(PageAnswersService);

  protected readonly PageTypeEnum = PageTypeEnum;
  protected readonly state = this.store.selectSignal(selectFlowState);
  protected readonly activePage = this.answers.page;
  protected readonly isLoading = computed(() => this.state().isLoading);
  /**
   * An error counts as a failure only while there is no module to show. If a later request fails,
   * the current page stays visible.
   */
  protected readonly hasFailed = computed(() => !this.state().flowModule && !this.isLoading() && !!this.state().error);
  protected readonly title = computed(() => this.state().flowModule?.title ?? '');
  protected readonly steps = computed(() => this.state().flowModule?.pages.length ?? 0);
  /**
   * Undefined means no footer. An intro page names its footer itself, and any type other than
   * question or intro gives none. Pages that are neither question nor intro get the chapter
   * footer.
   */
  protected readonly footer = computed(() => {
    const page = this.activePage();
    if (!page || !this.state().flowModule || this.hideFooter()) return undefined;
    if (page.pageType === PageTypeEnum.Question) return 'question';
    if (page.pageType !== PageTypeEnum.Intro) return 'chapter';
    const type = page.introPage?.footerType;
    return type === FooterTypeEnum.Question ? 'question' : type === FooterTypeEnum.Intro ? 'intro' : undefined;
  });
  protected readonly hideFooter = computed(() => {
    const page = this.activePage();
    if (!page) return true;
    // A chapter page gets its footer only once it has a summary.
    if (page.pageType === PageTypeEnum.Chapter && page.chapterPage && !page.chapterPage.summary) return true;
    const { nextPageNavigationButton: next, previousPageNavigationButton: previous } = page.navigationButtonsV2 ?? {};
    // Both buttons must be switched off explicitly. If next is false and previous has no setting,
    // the footer still shows.
    return next?.showBtn === false && previous?.showBtn === false;
  });
  private isAsking = false;

  constructor() {
    const untilDestroyed = <T>() => takeUntilDestroyed<T>(this.destroyRef);
    this.store
      .select(selectPagePosition)
      .pipe(skip(1), untilDestroyed())
      .subscribe(() => this.showBeginning());
    this.store
      .select(selectFlowModuleComplete)
      .pipe(distinctUntilChanged(), filter(Boolean), untilDestroyed())
      .subscribe(() => this.flowCompleted.emit('COMPLETED'));
    this.actions$
      .pipe(ofType(FlowActions.endProfilingSuccess), untilDestroyed())
      .subscribe(() => this.flowCompleted.emit('CLOSE'));
  }

  protected navigatePage(direction: Direction): void {
    if (this.isLoading() || this.isAsking) return;
    // Going back needs no valid answers and shows no alert, so an incomplete page can't hold the
    // customer.
    if (direction === 'PREV') return this.store.dispatch(FlowActions.goToPreviousPage());
    // A question page whose form doesn't exist yet counts as invalid too.
    if (this.activePage()?.pageType === PageTypeEnum.Question && !this.answers.form()?.valid)
      return this.questions()?.showErrors();
    // Without an alert nothing is returned, and the page changes at once. With one, the promise
    // tells whether the customer wants to go on.
    const mayGoOn = this.alerts.ask();
    if (mayGoOn) void this.moveForwardOnce(mayGoOn);
    else this.moveForward();
  }

  protected trigger(trigger: NavigationTrigger): void {
    if (trigger === 'BACK') this.navigatePage('PREV');
    else if (isEnd(trigger)) void this.end(trigger);
    else this.navigatePage('NEXT');
  }

  protected openChapter(flowModuleId?: string): void {
    if (this.isLoading()) return;
    // A button without a module acts like the next button, with the same checks.
    if (!flowModuleId) return this.navigatePage('NEXT');
    // Drops an unsaved answer of this page, so that it isn't sent with the answers of the chapter.
    const controlName = this.activePage()?.chapterPage?.controlName;
    if (controlName) this.store.dispatch(FlowActions.removeAnswer({ controlName }));
    this.store.dispatch(FlowActions.loadFlowModule({ flowModuleId }));
  }

  protected passIntro(): void {
    this.store.dispatch(FlowActions.introGoToNextPage());
  }

  protected loadAgain(): void {
    // Uses the id of the last requested module, because after a failed load there may be no module
    // in the store to take it from.
    const flowModuleId = this.state().requestedModuleId;
    if (flowModuleId) this.store.dispatch(FlowActions.loadFlowModule({ flowModuleId }));
  }

  /** Ignores further clicks while an alert is open. They would open it again, or skip a page. */
  private async moveForwardOnce(mayGoOn: Promise<boolean>): Promise<void> {
    this.isAsking = true;
    // The flag is cleared even if the alert fails. Otherwise `navigatePage` would ignore each
    // click from then on.
    const goesOn = await mayGoOn.finally(() => (this.isAsking = false));
    // The customer may have closed the modal while the alert was open. An action sent now would
    // reach the store after its reset.
    if (goesOn && !this.destroyRef.destroyed) this.moveForward();
  }

  private moveForward(): void {
    // The store can hold CLOSE or ABORT as the trigger of this page. The next button then ends the
    // flow instead of turning the page.
    const trigger = this.state().pageNavigationTrigger;
    if (isEnd(trigger)) void this.end(trigger);
    else this.store.dispatch(FlowActions.goToNextPage());
  }

  /** Saves the answers of the page first. If that fails, the flow stays open. */
  private async end(reason: EndReason): Promise<void> {
    const { answers, isLoading } = this.state();
    if (isLoading) return;
    // With no answers there is nothing to save, and the end is reported directly.
    if (answers && Object.keys(answers).length > 0) {
      // Subscribes before the dispatch, because actions aren't replayed and an outcome that comes
      // at once would be missed.
      const outcome = firstValueFrom(
        this.actions$.pipe(ofType(FlowActions.saveAnswersSuccess, FlowActions.saveAnswersFailure)),
      );
      this.store.dispatch(FlowActions.saveAnswers({ answers }));
      // The end isn't reported after a failure, so the modal and the answers stay as they are.
      if ((await outcome).type === FlowActions.saveAnswersFailure.type) return;
    }
    if (!this.destroyRef.destroyed) this.flowCompleted.emit(reason);
  }

  /** Scrolls to the top of the new page. */
  private showBeginning(): void {
    // Waits for the render, since the new page isn't in the DOM yet when the position changes.
    afterNextRender(
      () => {
        // Outside a dialog this finds nothing, and the lines below do nothing.
        const modal = this.host.closest<HTMLElement>('[role=dialog]');
        // Moves the focus off the button of the old page. The scrolling is left to the next line.
        modal?.focus({ preventScroll: true });
        modal?.querySelector('.kit-overlay-body')?.scrollTo?.({ top: 0 });
      },
      { injector: this.injector },
    );
  }
}
