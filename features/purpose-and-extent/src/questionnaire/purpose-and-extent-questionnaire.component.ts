/*
 * Loads a questionnaire together with a saved draft, runs it as a dynamic form and sends the
 * answers as an order. Initialisation starts the load, which builds the form; the form then calls
 * back into this component through its save side effect. Signals carry the loading failure, the
 * save error and the success. With a customer id, form states go to storage under a key for that
 * customer, until a successful save stops the writing and removes the draft.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  type OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import type { PurposeAndExtentResult } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  DynamicFormInstance,
  type DynamicFormModel,
  DynamicFormModule,
  DynamicFormRegistryService,
  type DynamicFormState,
  shownAnswers,
  type SideEffectHandler,
} from '@tx-q7700/forms';
import { KitButton, KitFailed, KitIcon, KitOutcome, KitPlaceholder, ModalRef, Overlays } from '@tx-q7700/kit';
import { concatMap, debounceTime, firstValueFrom, type Subscription } from 'rxjs';
import { PurposeAndExtentStorageService } from '../purpose-and-extent-storage.service';
import { PurposeAndExtentService } from '../purpose-and-extent.service';
import { IntroductionComponent } from './introduction.component';

/** Shows the bank's questionnaire about how the customer uses the bank. */
@Component({
  selector: 'cx1-purpose-and-extent-questionnaire',
  imports: [
    DynamicFormModule,
    IntroductionComponent,
    KitButton,
    KitFailed,
    KitIcon,
    KitOutcome,
    KitPlaceholder,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './purpose-and-extent-questionnaire.component.html',
  styleUrl: './purpose-and-extent-questionnaire.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurposeAndExtentQuestionnaireComponent implements OnInit {
  private readonly destroyed = inject(DestroyRef);
  private readonly modal = inject<ModalRef<PurposeAndExtentResult>>(ModalRef);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly registry = inject(DynamicFormRegistryService);
  private readonly service = inject(PurposeAndExtentService);
  private readonly storage = inject(PurposeAndExtentStorageService);
  private readonly texts = inject(TranslateService);

  /** Without the id, unfinished answers are not saved. */
  readonly customerId = input<string>();
  readonly skipIntroduction = input<boolean>();

  /**
   * Follows the input, where undefined counts as false, but stays writable, so it can be set here
   * without changing the input.
   */
  protected readonly isStarted = linkedSignal(() => !!this.skipIntroduction());
  protected readonly form = signal<DynamicFormInstance | undefined>(undefined);
  protected readonly hasLoadFailed = signal(false);
  /** The translation key of the error message. */
  protected readonly failedSave = signal<string | undefined>(undefined);
  protected readonly isSaved = signal(false);
  /** For each page, whether the customer has reached it. */
  protected readonly steps = computed(() => {
    // On the second of three pages this gives [true, true, false]. Without a form the result is an
    // empty list.
    const form = this.form();
    const current = form?.currentPageInstance?.model;
    const pages = form?.currentFlowModel.pages ?? [];
    return pages.map((_, index) => !!current && index <= pages.indexOf(current));
  });
  private autosave?: Subscription;

  ngOnInit(): void {
    void this.load();
  }

  /**
   * Can run again after a failure, because it clears the error first. The request and the draft
   * are read in parallel, and a rejection of either one ends in the failed state.
   */
  protected async load(): Promise<void> {
    this.hasLoadFailed.set(false);
    try {
      const [model, state] = await Promise.all([firstValueFrom(this.service.getQuestionnaire()), this.readDraft()]);
      // A draft whose flow or page is no longer in the model is dropped, and the form starts
      // without a state.
      this.form.set(this.createForm(model, hasPageOf(model, state) ? state : undefined));
    } catch {
      this.hasLoadFailed.set(true);
    }
  }

  protected complete(): void {
    void this.modal.close('completed');
  }

  private createForm(model: DynamicFormModel, state?: DynamicFormState): DynamicFormInstance {
    const form = new DynamicFormInstance({
      model,
      state,
      registry: this.registry,
      sideEffects: { save: this.save },
      loadingOverlayService: this.overlays,
      customerId: this.customerId(),
    });
    // The order of the operators matters: ending the source before debounceTime is what makes it
    // release a waiting state. concatMap writes one state at a time, so an older one cannot land
    // after a newer one, and the inner catch keeps autosave running when a single write fails.
    if (this.draftKey)
      this.autosave = form.state$
        .pipe(
          takeUntilDestroyed(this.destroyed),
          debounceTime(300), // also emits the last state when the questionnaire closes
          concatMap((latest) => this.storage.setItem(this.draftKey!, JSON.stringify(latest)).catch(() => undefined)),
        )
        .subscribe();
    return form;
  }

  /**
   * An arrow function, because the form gets it as a plain value and calls it without this
   * component as its receiver.
   */
  private readonly save: SideEffectHandler = async (data, model, flowId, pageId) => {
    const { questionnaireId, version } = model;
    this.failedSave.set(undefined);
    const answers = shownAnswers(data, model);
    const { outcome } = await this.orders.place(
      { name: this.texts.instant('purpose-and-extent.order') as string, about: 'purpose and extent', change: answers },
      ({ send }) => send(this.service.saveAnswers({ questionnaireId, version, answers })),
    );
    // Keeps the customer on the same page with an error. Only 'refused' says that the save failed;
    // another outcome leaves open whether the answers arrived, so it gets a different text.
    if (outcome !== 'done') {
      this.failedSave.set(outcome === 'refused' ? 'purpose-and-extent.save-failed' : 'purpose-and-extent.save-unknown');
      return { action: 'transition', flowId, pageId };
    }
    this.isSaved.set(true);
    // Unsubscribing comes before the deletion: it discards a state still waiting in the debounce,
    // which would otherwise store the draft again.
    this.autosave?.unsubscribe();
    if (this.draftKey) void this.storage.deleteItem(this.draftKey);
    // The answers are sent, so the result is "completed" however the customer closes the modal.
    this.modal.canDismiss = () => {
      // Closes with the result itself, and then returns false so that the ordinary dismissal does
      // not go ahead as well.
      this.complete();
      return false;
    };
    return { action: 'finish' };
  };

  /**
   * Falsy without a customer id, which callers take as "keep no draft". The id 'c1' gives
   * 'purpose-and-extent.c1'.
   */
  private get draftKey(): string | undefined {
    return this.customerId() && `purpose-and-extent.${this.customerId()}`;
  }

  private async readDraft(): Promise<DynamicFormState | undefined> {
    const draft = this.draftKey && (await this.storage.getItem(this.draftKey));
    return draft ? (JSON.parse(draft) as DynamicFormState) : undefined;
  }
}

/** Whether the questionnaire still has the page on which the customer stopped. */
const hasPageOf = ({ flows }: DynamicFormModel, state?: DynamicFormState): boolean =>
  flows.some(({ flowId, pages }) => flowId === state?.flowId && pages.some(({ pageId }) => pageId === state.pageId));
