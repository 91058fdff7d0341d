/*
 * Lets the customer edit both statement texts of a transfer in a modal. The texts come in as
 * inputs, are copied into a form, and go back to the store only on saving. Limits and the allowed
 * pattern are derived from the store's default values, with fallbacks while there are none. A
 * destination text that is a creditor reference is first checked through the store, and unless the
 * answer is valid nothing is written and the modal stays open.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, type ValidatorFn } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitFailed,
  KitFooter,
  KitFormField,
  KitInput,
  KitNext,
  KitSpinner,
  KitTitle,
  ModalRef,
} from '@tx-q7700/kit';
import { filter, firstValueFrom, takeUntil } from 'rxjs';
import { BlurOnEnterDirective, RegexInputDirective } from '../../core';
import {
  CREDITOR_REFERENCE_MAX_LENGTH,
  getCreditorReference,
  getDefaultValues,
  isCreditorReference,
  setDestinationAccountMessage,
  setSourceAccountMessage,
  validateCreditorReferenceRequest,
} from '../transfer-data/contract';
import { takeCurlyQuotes } from '../transfer-data/take-curly-quotes';

/**
 * Matches at the start of every string, the empty one included, so with it no text is refused.
 */
const ANYTHING = /^/;
/** Until the bank has named one. */
const MAX_LENGTH = 20;
/** Written in groups of four. */
const REFERENCE_MAX_LENGTH = CREDITOR_REFERENCE_MAX_LENGTH + Math.floor(CREDITOR_REFERENCE_MAX_LENGTH / 4);

/** What the customer and the recipient read about a transfer on their statements. */
@Component({
  selector: 'tmq-select-messages',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BlurOnEnterDirective,
    KitButton,
    KitFailed,
    KitFooter,
    KitFormField,
    KitInput,
    KitNext,
    KitSpinner,
    KitTitle,
    ReactiveFormsModule,
    RegexInputDirective,
    TimingDirective,
    TranslatePipe,
  ],
  templateUrl: './select-messages.component.html',
})
export class SelectMessagesComponent implements OnInit {
  private readonly modal = inject(ModalRef);
  private readonly store = inject(Store);

  /**
   * Both inputs also serve as the baseline in save, which compares the form with them to find what
   * was changed.
   */
  readonly sourceAccountText = input('');
  readonly destinationAccountText = input('');
  /** The one that the customer wants to change. */
  readonly firstField = input<'source' | 'destination'>('source');

  private readonly sourceAccountMessageElement = viewChild<ElementRef<HTMLInputElement>>('source');
  private readonly destinationAccountMessageElement = viewChild<ElementRef<HTMLInputElement>>('destination');

  private readonly defaultValues = this.store.selectSignal(getDefaultValues);
  /** The bank checks the texts again: a pattern that is none may not keep the customer from writing. */
  protected readonly pattern = computed(() => {
    // RegExp throws on a malformed pattern; inside a computed that error would reach the validator
    // and everything else that reads it.
    try {
      return new RegExp(this.defaultValues()?.messageValidationRegex ?? ANYTHING);
    } catch {
      return ANYTHING;
    }
  });
  /** A text from before may have been written under other rules. */
  private readonly isAllowed: ValidatorFn = ({ value }) =>
    this.pattern().test(value as string) ? null : { pattern: true };
  /**
   * Creating a control runs its validator at once, and that reads the pattern and the default
   * values, so those fields must stay above the form.
   */
  protected readonly form = new FormGroup({
    sourceAccountMessage: new FormControl('', { nonNullable: true, validators: this.isAllowed }),
    destinationAccountMessage: new FormControl('', { nonNullable: true, validators: this.isAllowed }),
  });
  /**
   * Undefined until the form first emits, which the setValue in ngOnInit brings about; hence the
   * fallbacks where it is read.
   */
  private readonly typed = toSignal(this.form.valueChanges);

  protected readonly sourceMaxLength = computed(() => this.defaultValues()?.source.maxLength ?? MAX_LENGTH);
  /**
   * Room grows as soon as the text opens like a reference: "RF1" keeps the bank's limit, "RF18"
   * raises it. The larger number wins, so a generous limit is never cut.
   */
  protected readonly destinationMaxLength = computed(() => {
    const maxLength = this.defaultValues()?.destination.maxLength ?? MAX_LENGTH;
    return /^RF\d\d/i.test(this.typed()?.destinationAccountMessage ?? '')
      ? Math.max(maxLength, REFERENCE_MAX_LENGTH)
      : maxLength;
  });

  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);
  /** The reference that the bank has refused. */
  private readonly wrongReference = signal<string | undefined>(undefined);
  /**
   * Tied to the exact text refused: one edit lifts the mark, and typing the same text again brings
   * it back without a new request.
   */
  protected readonly isReferenceWrong = computed(
    () => !!this.wrongReference() && this.wrongReference() === this.typed()?.destinationAccountMessage,
  );

  constructor() {
    takeCurlyQuotes(this.pattern);
    afterNextRender(() => void this.focusFirstField());
  }

  ngOnInit(): void {
    // Inputs are not yet set in the constructor, so the form is filled here.
    this.form.setValue({
      sourceAccountMessage: this.sourceAccountText(),
      destinationAccountMessage: this.destinationAccountText(),
    });
  }

  private async focusFirstField(): Promise<void> {
    await this.modal.presented;
    const isSource = this.firstField() === 'source';
    (isSource ? this.sourceAccountMessageElement() : this.destinationAccountMessageElement())?.nativeElement.focus();
  }

  /** A keyboard that comes up may not cover it. */
  protected onFocus(field: HTMLElement): void {
    field.scrollIntoView?.({ block: 'center' });
  }

  /** A reference is longer than other texts; the field knows only what is in it. */
  protected makeRoom({ clipboardData }: ClipboardEvent, field: HTMLInputElement): void {
    // The paste event comes before the text is inserted, so the limit must be raised now or the
    // browser would cut the reference off.
    if (isCreditorReference(clipboardData?.getData('text').trim() ?? ''))
      field.maxLength = Math.max(field.maxLength, REFERENCE_MAX_LENGTH);
  }

  /** What the customer has not touched goes on following the accounts that he chooses. */
  protected async save(): Promise<void> {
    const { sourceAccountMessage, destinationAccountMessage } = this.form.getRawValue();
    if (isCreditorReference(destinationAccountMessage) && !(await this.checkReference(destinationAccountMessage)))
      return;
    // Compared untrimmed, stored trimmed: "Rent" changed to "Rent " is dispatched as "Rent". A
    // cleared field counts as a change too.
    if (sourceAccountMessage !== this.sourceAccountText())
      this.store.dispatch(setSourceAccountMessage({ message: sourceAccountMessage.trim() }));
    if (destinationAccountMessage !== this.destinationAccountText())
      this.store.dispatch(setDestinationAccountMessage({ message: destinationAccountMessage.trim() }));
    await this.modal.close();
  }

  protected retryLoadCreditorReference(): void {
    // Runs the whole save again, so edits made since the failure are included.
    this.hasFailed.set(false);
    void this.save();
  }

  /** With one wrong character the recipient could not tell what was paid. */
  private async checkReference(text: string): Promise<boolean> {
    this.isLoading.set(true);
    // Must come before the select below, which emits the current state at once. The filter relies
    // on isLoading being set by then; otherwise an earlier answer would be taken for this one.
    // Spaces are dropped: "RF18 5390" is sent as "RF185390".
    this.store.dispatch(validateCreditorReferenceRequest({ creditorReference: text.replace(/\s/g, '') }));
    // If the modal starts closing first, the stream ends without a value; the default keeps the
    // promise from rejecting, and the undefined result counts as neither failed nor valid.
    const call = await firstValueFrom(
      this.store.select(getCreditorReference).pipe(
        filter(({ isLoading }) => !isLoading),
        takeUntil(this.modal.willClose),
      ),
      { defaultValue: undefined },
    );
    this.isLoading.set(false);
    this.hasFailed.set(call?.error !== undefined);
    // Keeps the text as typed, spaces included, because it is compared with the field's content.
    if (call?.response?.isValid === false) this.wrongReference.set(text);
    return !!call?.response?.isValid;
  }
}
