import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  CUSTOM_ELEMENTS_SCHEMA,
  ElementRef,
  inject,
  Injector,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';
import { INBOX_STATE_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitButton, KitPage, KitPlaceholder } from '@tx-q7700/kit';
import { catchError, distinctUntilChanged, filter, map, merge, of, startWith, Subject, switchMap } from 'rxjs';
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

/** Its customers are told how soon they get an answer. */
const BANK_WITH_RESPONSE_TIME = 51;

interface Loaded {
  readonly correspondence?: Correspondence;
  readonly correspondenceLoading?: boolean;
  readonly error?: unknown;
}

/** What the customer and the bank have written about one matter, and where he answers. */
@Component({
  selector: 'contact-correspondence',
  imports: [
    AddMessageToCorrespondenceComponent,
    KitButton,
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

  private readonly id$ = inject(ActivatedRoute).paramMap.pipe(
    map((params) => params.get('id') ?? ''),
    distinctUntilChanged(),
  );
  private readonly answered$ = new Subject<Correspondence | undefined>();
  private readonly loaded = signal<Loaded>({ correspondenceLoading: true });

  protected readonly user = toSignal(inject(ApiAcquisitionService).getApiSync(INBOX_STATE_API).getInboxState());
  protected readonly openingId = this.opener.opening;
  protected readonly isReplyOpen = signal(false);
  protected readonly addMessageLoading = signal(false);
  protected readonly showsResponseTime = inject(STATIC_MODULE_PROPS).bankNumber === BANK_WITH_RESPONSE_TIME;

  protected readonly vm = computed(() => {
    const { correspondence, correspondenceLoading = false, error } = this.loaded();
    return { correspondence, correspondenceLoading, error };
  });

  constructor() {
    this.id$
      .pipe(
        switchMap((id) => {
          this.isReplyOpen.set(!!this.adapter.unsentAnswer(id));
          return merge(
            this.load(id).pipe(startWith({ correspondenceLoading: true })),
            // What stands there stays until the answer is known, and when it can't be had.
            this.answered$.pipe(
              switchMap((correspondence) => (correspondence ? of<Loaded>({ correspondence }) : this.load(id))),
              filter(({ correspondence }) => !!correspondence),
            ),
          );
        }),
        takeUntilDestroyed(),
      )
      .subscribe((loaded) => this.loaded.set(loaded));
  }

  protected replyToggle(): void {
    this.isReplyOpen.set(true);
  }

  protected async addMessageToCorrespondence({ formGroup, correspondenceId }: AnswerRequest): Promise<void> {
    const { input } = formGroup.getRawValue();
    if (this.addMessageLoading() || !input) return;
    this.addMessageLoading.set(true);
    try {
      const correspondence = await this.adapter.addMessage(correspondenceId, input);
      this.isReplyOpen.set(false);
      this.answered$.next(correspondence);
    } catch {
      // The customer has been told, and his answer stands in the form.
    } finally {
      this.addMessageLoading.set(false);
    }
  }

  protected scrollToBottom(): void {
    const content = this.host.querySelector('ion-content');
    afterNextRender({ read: () => void content?.scrollToBottom(200) }, { injector: this.injector });
  }

  protected openAttachment({ key, name }: MessageAttachment, messageId: string, correspondenceId: string): void {
    void this.opener.open(
      attachmentId(messageId, key),
      name,
      this.service.getAttachment(correspondenceId, messageId, key),
    );
  }

  private load(id: string) {
    return this.service.getCorrespondence(id).pipe(
      map((correspondence): Loaded => {
        if (!correspondence) return { error: 'not found' };
        if (!correspondence.read) this.adapter.markAsRead(correspondence);
        return { correspondence };
      }),
      catchError((error: unknown) => of<Loaded>({ error })),
    );
  }
}
