import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  type OnInit,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitButton, KitFormField, KitInput, KitSpinner, Overlays } from '@tx-q7700/kit';
import { EMPTY, type Observable, switchMap } from 'rxjs';
import type { CommentResponseState } from '../contract';

const COMMENT_MAX_LENGTH = 150;
const FOCUS_DELAY = 200;

/** The customer's own note on a transaction, edited in place. */
@Component({
  selector: 'tmq-transaction-comment',
  imports: [KitButton, KitFormField, KitInput, KitSpinner, TranslatePipe],
  template: `
    <kit-form-field [counter]="isEditable()">
      <textarea
        #field
        kitInput
        id="transactionComment"
        rows="2"
        [attr.aria-label]="'micro.transactions.transaction-details.comment.title' | translate"
        [maxLength]="maxLength"
        [placeholder]="isEditable() ? '' : placeholder"
        [readOnly]="state() === 'waiting'"
        [value]="text()"
        (focus)="startEditing()"
        (input)="text.set(field.value); isEditable.set(true)"
      ></textarea>
    </kit-form-field>
    @if (isEditable()) {
      <div class="actions">
        <button kitButton size="sm" [disabled]="updatingTransaction()" (click)="keepFocus($event); save()">
          {{ 'micro.transactions.transaction-details.comment.save' | translate }}
        </button>
        @if (text() || comment()) {
          <button
            kitButton
            size="sm"
            attentionLevel="3"
            [disabled]="updatingTransaction()"
            (click)="keepFocus($event); delete()"
          >
            {{ 'micro.transactions.transaction-details.comment.delete' | translate }}
          </button>
        }
        @if (state() === 'waiting') {
          <kit-spinner size="sm" />
        }
      </div>
    }
  `,
  styles: `
    .actions {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--kit-space-xs);
    }
    kit-spinner {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionCommentComponent implements OnInit {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly field = viewChild.required<ElementRef<HTMLTextAreaElement>>('field');

  readonly comment = input<string | undefined>('');
  /** The text that the customer was writing when he left the page. */
  readonly draft = input<string>();
  readonly state$ = input<Observable<CommentResponseState | undefined>>(EMPTY);
  readonly updatingTransaction = input(false, { transform: booleanAttribute });
  /** Emits the text to save; "" deletes the comment. */
  readonly changed = output<{ comment: string }>();
  readonly focused = output<void>();

  protected readonly maxLength = COMMENT_MAX_LENGTH;
  protected readonly placeholder: string = this.translate.instant('micro.transactions.transaction-details.comment.no');
  protected readonly state = signal<CommentResponseState>('success');
  protected readonly isEditable = signal(false);
  /** Keeps what the customer is writing when a new comment comes from the store. */
  protected readonly text = linkedSignal<string, string>({
    source: () => this.comment() ?? '',
    computation: (comment, written) => (written && untracked(this.isEditable) ? written.value : comment),
  });
  private readonly isChanged = computed(() => this.text() !== (this.comment() ?? ''));

  constructor() {
    toObservable(this.state$)
      .pipe(
        switchMap((state$) => state$),
        takeUntilDestroyed(),
      )
      .subscribe((state) => state && this.follow(state));
  }

  ngOnInit(): void {
    const draft = this.draft();
    if (draft === undefined || draft === this.comment()) return;
    this.text.set(draft);
    this.isEditable.set(true);
  }

  /** Returns the text that the customer is writing, or undefined if there is nothing to save. */
  getDraft(): string | undefined {
    return this.isEditable() && this.isChanged() ? this.text() : undefined;
  }

  save(): void {
    if (this.state() === 'waiting' || !this.isEditable()) return;
    this.isEditable.set(false);
    this.emit(this.text());
  }

  delete(): void {
    if (this.state() === 'waiting') return;
    if (this.isChanged() || !this.text()) this.isEditable.set(false);
    this.text.set('');
    this.emit('');
  }

  protected startEditing(): void {
    if (this.state() === 'waiting') return;
    this.isEditable.set(true);
    this.focused.emit();
  }

  /** The buttons disappear now, so a customer who uses the keyboard gets the focus back in the text. */
  protected keepFocus({ currentTarget }: Event): void {
    if ((currentTarget as HTMLElement).matches(':focus-visible')) this.field().nativeElement.focus();
  }

  private follow(state: CommentResponseState): void {
    this.state.set(state);
    this.isEditable.set(state !== 'success');
    if (state !== 'failed') return;
    // If deleting failed, show the comment again. If saving failed, keep the text for another try.
    if (!this.text()) this.text.set(this.comment() ?? '');
    setTimeout(() => this.focusAtEnd(), FOCUS_DELAY);
  }

  private focusAtEnd(): void {
    const field = this.field().nativeElement;
    // Don't take the focus from another field that the customer has gone on to.
    if (field.ownerDocument.activeElement?.matches('input, textarea')) return;
    field.focus();
    field.setSelectionRange(field.value.length, field.value.length);
  }

  private emit(text: string): void {
    const cleaned = text.replaceAll('#', '');
    if (cleaned !== text) {
      const message = this.translate.instant('micro.transactions.transaction-details.comment.illegal-character');
      this.overlays.showToast({ message, messageType: 'warning', durationInMs: 5000 });
      this.text.set(cleaned);
    }
    this.changed.emit({ comment: cleaned.replaceAll('"', '\\"') });
  }
}
