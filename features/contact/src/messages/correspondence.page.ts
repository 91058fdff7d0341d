/*
 * Shows one correspondence with its messages and sends the customer's answers. Loaded versions and
 * those returned after an answer go through sources$, where a newer source replaces a pending one,
 * and then through show, which updates the page and the shared list. The id from the route drives
 * the page: when it changes, the correspondence, the error state and the reply form start afresh
 * and a new request goes out.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  CUSTOM_ELEMENTS_SCHEMA,
  ElementRef,
  inject,
  Injector,
  linkedSignal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';
import { INBOX_STATE_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitButton, KitEmptyState, KitFailed, KitPage, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import { catchError, map, type Observable, of, Subject, switchMap } from 'rxjs';
import { OpenDocumentService } from '../documents/open-document.service';
import type { Correspondence, MessageAttachment } from '../shared/contract';
import { CorrespondencesAdapter } from './correspondences.adapter';
import { CorrespondencesService } from './correspondences.service';
import {
  AddMessageToCorrespondenceComponent,
  type AnswerRequest,
} from './thread/add-message-to-correspondence.component';
import { attachmentId, MessageListComponent } from './thread/message-list.component';
import { MessageParticipantsComponent } from './thread/message-participants.component';

/** The only bank that shows its customers how soon they get an answer. */
const BANK_WITH_RESPONSE_TIME = 51;

/** The page of a correspondence: shows its messages, and lets the customer answer. */
@Component({
  selector: 'contact-correspondence',
  imports: [
    AddMessageToCorrespondenceComponent,
    KitButton,
    KitEmptyState,
    KitFailed,
    KitPage,
    KitPlaceholder,
    MessageListComponent,
    MessageParticipantsComponent,
    MicroFrontendDirective,
    TranslatePipe,
  ],
  templateUrl: './correspondence.page.html',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CorrespondencePage {
  private readonly adapter = inject(CorrespondencesAdapter);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly opener = inject(OpenDocumentService);
  private readonly service = inject(CorrespondencesService);

  private readonly route = inject(ActivatedRoute);
  /**
   * Follows the route, because the router keeps this component when only the id in the address
   * changes.
   */
  private readonly id = toSignal(this.route.paramMap.pipe(map((params) => params.get('id')!)), {
    initialValue: this.route.snapshot.paramMap.get('id')!,
  });
  /**
   * Requests for the correspondence, and new versions returned by the bank after an answer. The latest one is shown.
   */
  private readonly sources$ = new Subject<Observable<Correspondence | null | undefined>>();

  protected readonly user = toSignal(inject(ApiAcquisitionService).getApiSync(INBOX_STATE_API).getInboxState());
  protected readonly openingId = this.opener.opening;
  /**
   * Open at the start if an unsent answer is kept. The kept answers are not signals, so
   * addMessageToCorrespondence has to set this itself.
   */
  protected readonly isReplyOpen = linkedSignal(() => !!this.adapter.unsentAnswer(this.id()));
  protected readonly addMessageLoading = signal(false);
  protected readonly showsResponseTime = inject(STATIC_MODULE_PROPS).bankNumber === BANK_WITH_RESPONSE_TIME;

  /** Until it has been loaded, the version from the list. */
  protected readonly correspondence = linkedSignal(() => this.adapter.listedCorrespondence(this.id()));
  protected readonly missing = linkedSignal<string, 'not found' | 'not read' | undefined>({
    source: this.id,
    computation: () => undefined,
  });

  /**
   * An error becomes a value within the inner pipe, so the subscription survives it: 404 gives
   * null, another error undefined.
   */
  constructor() {
    this.sources$
      .pipe(
        switchMap((source) =>
          source.pipe(catchError(({ status }: { status?: number }) => of(status === 404 ? null : undefined))),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((correspondence) => this.show(correspondence));
    // Must come after the subscription, since sources$ doesn't keep a request that nobody receives
    // yet.
    loadInView(this.id, (id) => this.load(id));
  }

  protected replyToggle(): void {
    this.isReplyOpen.set(true);
  }

  protected async addMessageToCorrespondence({ formGroup, correspondenceId }: AnswerRequest): Promise<void> {
    const { input } = formGroup.getRawValue();
    // addMessageLoading prevents a second sending while the first is still running.
    if (this.addMessageLoading() || !input) return;
    this.addMessageLoading.set(true);
    const correspondence = await this.adapter.addMessage(correspondenceId, input);
    this.addMessageLoading.set(false);
    // While the answer was being sent, the customer may have moved to another correspondence,
    // whose form and messages must stay as they are.
    if (this.correspondence()?.id !== correspondenceId) return;
    // After a failure the adapter has kept the answer, so the form stays open.
    this.isReplyOpen.set(!!this.adapter.unsentAnswer(correspondenceId));
    // Passed through sources$ rather than shown directly, so that an older request still running
    // can't overwrite the new version.
    if (correspondence) this.sources$.next(of(correspondence));
    else this.load(correspondenceId);
  }

  protected scrollToBottom(): void {
    const content = this.host.querySelector('ion-content');
    // Waits for the next rendering, so that new content counts towards the height. The scrolling
    // takes 200 ms; without an ion-content nothing happens.
    afterNextRender({ read: () => void content?.scrollToBottom(200) }, { injector: this.injector });
  }

  protected openAttachment({ key, name }: MessageAttachment, messageId: string, correspondenceId: string): void {
    void this.opener.open(
      attachmentId(messageId, key),
      name,
      this.service.getAttachment(correspondenceId, messageId, key),
    );
  }

  protected load(id = this.id()): void {
    this.sources$.next(this.service.getCorrespondence(id));
  }

  /** If the correspondence can't be reloaded, its old version stays visible, unless the bank no longer has it. */
  private show(correspondence: Correspondence | null | undefined): void {
    this.missing.set(correspondence ? undefined : correspondence === null ? 'not found' : 'not read');
    if (correspondence !== undefined) this.correspondence.set(correspondence ?? undefined);
    if (!correspondence) return;
    // The list gets this version first; once the bank confirms, markAsRead sets read on the listed
    // record, which a later replace would undo.
    this.adapter.replace(correspondence);
    if (!correspondence.read) this.adapter.markAsRead(correspondence.id);
  }
}
