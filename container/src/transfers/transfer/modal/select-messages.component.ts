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
import { BlurOnEnterDirective, RegexInputDirective } from '../../../core';
import {
  CREDITOR_REFERENCE_MAX_LENGTH,
  getCreditorReference,
  getDefaultValues,
  isCreditorReference,
  setDestinationAccountMessage,
  setSourceAccountMessage,
  validateCreditorReferenceRequest,
} from '../contract';
import { takeCurlyQuotes } from '../take-curly-quotes';

const ANYTHING = /^/;
/** Used until the bank's limit is known. */
const MAX_LENGTH = 20;
/** Creditor references are written with a space after every four characters. */
const REFERENCE_MAX_LENGTH = CREDITOR_REFERENCE_MAX_LENGTH + Math.floor(CREDITOR_REFERENCE_MAX_LENGTH / 4);

/** Lets the customer edit the texts on both statements of a transfer. */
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

  readonly sourceAccountText = input('');
  readonly destinationAccountText = input('');
  /** The field that gets the focus first. */
  readonly firstField = input<'source' | 'destination'>('source');

  private readonly sourceAccountMessageElement = viewChild<ElementRef<HTMLInputElement>>('source');
  private readonly destinationAccountMessageElement = viewChild<ElementRef<HTMLInputElement>>('destination');

  private readonly defaultValues = this.store.selectSignal(getDefaultValues);
  /** If the bank's pattern is invalid, any text is allowed: the bank checks the texts again. */
  protected readonly pattern = computed(() => {
    try {
      return new RegExp(this.defaultValues()?.messageValidationRegex ?? ANYTHING);
    } catch {
      return ANYTHING;
    }
  });
  /** An older text may not match the current pattern. */
  private readonly isAllowed: ValidatorFn = ({ value }) =>
    this.pattern().test(value as string) ? null : { pattern: true };
  protected readonly form = new FormGroup({
    sourceAccountMessage: new FormControl('', { nonNullable: true, validators: this.isAllowed }),
    destinationAccountMessage: new FormControl('', { nonNullable: true, validators: this.isAllowed }),
  });
  private readonly typed = toSignal(this.form.valueChanges);

  protected readonly sourceMaxLength = computed(() => this.defaultValues()?.source.maxLength ?? MAX_LENGTH);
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
  protected readonly isReferenceWrong = computed(
    () => !!this.wrongReference() && this.wrongReference() === this.typed()?.destinationAccountMessage,
  );

  constructor() {
    takeCurlyQuotes(this.pattern);
    afterNextRender(() => void this.focusFirstField());
  }

  ngOnInit(): void {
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

  /** Keeps the field visible when the keyboard opens. */
  protected onFocus(field: HTMLElement): void {
    field.scrollIntoView?.({ block: 'center' });
  }

  /** Raises the limit before a creditor reference is pasted: it is longer than other texts, and would be cut off. */
  protected makeRoom({ clipboardData }: ClipboardEvent, field: HTMLInputElement): void {
    if (isCreditorReference(clipboardData?.getData('text').trim() ?? ''))
      field.maxLength = Math.max(field.maxLength, REFERENCE_MAX_LENGTH);
  }

  /** Stores only the texts that the customer has changed. The others still change with the accounts that he chooses. */
  protected async save(): Promise<void> {
    const { sourceAccountMessage, destinationAccountMessage } = this.form.getRawValue();
    if (isCreditorReference(destinationAccountMessage) && !(await this.checkReference(destinationAccountMessage)))
      return;
    if (sourceAccountMessage !== this.sourceAccountText())
      this.store.dispatch(setSourceAccountMessage({ message: sourceAccountMessage.trim() }));
    if (destinationAccountMessage !== this.destinationAccountText())
      this.store.dispatch(setDestinationAccountMessage({ message: destinationAccountMessage.trim() }));
    await this.modal.close();
  }

  protected retryLoadCreditorReference(): void {
    this.hasFailed.set(false);
    void this.save();
  }

  /** Asks the bank to check the reference: with a wrong character the recipient could not match the payment. */
  private async checkReference(text: string): Promise<boolean> {
    this.isLoading.set(true);
    this.store.dispatch(validateCreditorReferenceRequest({ creditorReference: text.replace(/\s/g, '') }));
    const call = await firstValueFrom(
      this.store.select(getCreditorReference).pipe(
        filter(({ isLoading }) => !isLoading),
        takeUntil(this.modal.willClose),
      ),
      { defaultValue: undefined },
    );
    this.isLoading.set(false);
    this.hasFailed.set(call?.error !== undefined);
    if (call?.response?.isValid === false) this.wrongReference.set(text);
    return !!call?.response?.isValid;
  }
}
