/*
 * Implements a form control whose value is a text plus files in Base64. Typing and changes to the
 * file list both end in report, which hands the combined value to the callback the form has
 * registered; writeValue goes the other way and reports nothing. A chosen file joins the list at
 * once with empty content, which marks it as still being read, and is completed or dropped when
 * reading ends.
 */
import { toBase64 } from '@tx-q7700/corvelle-sdk';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  computed,
  type ElementRef,
  forwardRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  type ControlValueAccessor,
  FormControl,
  NG_VALUE_ACCESSOR,
  ReactiveFormsModule,
  Validators,
} from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  KitAvatar,
  KitButton,
  KitCard,
  KitFormField,
  KitIcon,
  KitInput,
  KitItem,
  KitSectionHeader,
  KitSpinner,
  Overlays,
} from '@tx-q7700/kit';
import type { MessageInputValue } from '../../shared/contract';
import { UniqueFileNameService } from './unique-file-name.service';

/**
 * Applies to each file separately, not to their sum.
 */
const MAX_FILE_MB = 2;

interface AttachedFile {
  readonly name: string;
  readonly content: string;
}

/** The field for a message to the bank, with attached files. The parent adds the send button as content. */
@Component({
  selector: 'contact-message',
  imports: [
    KitAvatar,
    KitButton,
    KitCard,
    KitFormField,
    KitIcon,
    KitInput,
    KitItem,
    KitSectionHeader,
    KitSpinner,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  providers: [{ provide: NG_VALUE_ACCESSOR, multi: true, useExisting: forwardRef(() => MessageInputComponent) }],
  templateUrl: './message-input.component.html',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-s);
    }
    .attach {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 4px 12px;
    }
    .name {
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageInputComponent implements ControlValueAccessor {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly uniqueNames = inject(UniqueFileNameService);
  private readonly text = viewChild.required<ElementRef<HTMLTextAreaElement>>('text');

  /** The initial text of the message. */
  readonly predefinedMessage = input<string>();

  protected readonly maxFileSize = MAX_FILE_MB;
  protected readonly message = new FormControl('', { nonNullable: true, validators: Validators.required });
  /** Undefined until the customer attaches the first file. */
  private readonly files = signal<readonly AttachedFile[] | undefined>(undefined);
  /**
   * The extension is the part after the last dot in lower case: "Scan.PDF" gives "pdf", and a name
   * without a dot gives an empty one.
   */
  protected readonly sections = computed(() => {
    const fileItems = (this.files() ?? []).map(({ name, content }) => ({
      name,
      fileName: name,
      fileExt: /\.([^.]+)$/.exec(name)?.[1]?.toLowerCase() ?? '',
      loading: !content,
    }));
    if (!fileItems.length) return [];
    return [
      { sectionName: fileItems.length > 1 ? 'inbox.input.attached-files' : 'inbox.input.attached-file', fileItems },
    ];
  });

  /**
   * Does nothing until the form registers its callback, so report can be called before that.
   */
  private onChange: (value: MessageInputValue) => void = () => undefined;
  protected onTouched: () => void = () => undefined;

  constructor() {
    this.message.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.report());
    const changeDetector = inject(ChangeDetectorRef);
    // Inputs have no value yet in the constructor, so this waits for the first render. A text
    // already in the field wins over the predefined one. This setValue emits, so the form learns
    // of the text, and the OnPush view has to be marked for checking.
    afterNextRender(() => {
      const message = this.predefinedMessage();
      if (!message || this.message.value) return;
      this.message.setValue(message);
      changeDetector.markForCheck();
    });
  }

  focusMessage(): void {
    this.text().nativeElement.focus();
  }

  /**
   * Null or an empty string clears the text and sets the files back to undefined.
   */
  writeValue(value: MessageInputValue | '' | null): void {
    const { message = '', files = undefined } = value || {};
    // Without emitEvent false, the subscription in the constructor would report the written value
    // straight back to the form.
    this.message.setValue(message, { emitEvent: false });
    this.files.set(files?.map(([name, content]) => ({ name, content })));
  }

  registerOnChange(onChange: (value: MessageInputValue) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }

  protected async attach(chooser: HTMLInputElement): Promise<void> {
    // Copied into an array first, because resetting the chooser empties its file list.
    const chosen = [...(chooser.files ?? [])];
    chooser.value = ''; // otherwise the same file could not be chosen again
    // The limit is inclusive: 2,097,152 bytes pass and one byte more does not. Files that fit are
    // still attached when others chosen with them are too large.
    const fitting = chosen.filter(({ size }) => size <= MAX_FILE_MB * 1024 * 1024);
    if (fitting.length < chosen.length)
      this.warn('inbox.input.attach-max-file-size-warning-title', 'inbox.input.attach-max-file-size-warning-message');
    // Each read runs up to its first await before the next one starts, so a file already sees the
    // names reserved before it. Two files called "a.pdf" become "a.pdf" and "a-1.pdf".
    const failed = await Promise.all(fitting.map((file) => this.read(file)));
    const names = failed.filter((name) => name !== undefined).join('\n');
    if (names) this.warn('inbox.attach-file.title', 'inbox.input.attach-unreadable', names);
  }

  protected remove(name: string): void {
    this.changeFiles((files) => files.filter((file) => file.name !== name));
  }

  /** Attaches a file. If the file is empty or can't be read, it is removed again and its name is returned. */
  private async read(file: File): Promise<string | undefined> {
    const taken = (this.files() ?? []).map(({ name }) => name);
    // This object also serves as the identity of the entry, by which it is found again after the
    // await.
    const reading: AttachedFile = { name: this.uniqueNames.getUniqueFileName(file.name, taken), content: '' };
    this.changeFiles((files) => [...files, reading]);
    // A failed read becomes an empty string, so one bad file does not reject the Promise.all in
    // attach.
    const content = await toBase64(file).catch(() => '');
    // An empty file is read as the text "data:".
    const isRead = file.size > 0 && content !== '';
    // Compares objects, not names. If the customer has removed the entry meanwhile, the late
    // result is dropped, even if a new file has taken the same name.
    this.changeFiles((files) =>
      files.flatMap((other) => (other !== reading ? [other] : isRead ? [{ ...reading, content }] : [])),
    );
    // The name as the customer knows it, without an added number, since it goes into the warning.
    return isRead ? undefined : file.name;
  }

  private changeFiles(change: (files: readonly AttachedFile[]) => readonly AttachedFile[]): void {
    this.files.update((files = []) => change(files));
    this.report();
  }

  private report(): void {
    const files = this.files()?.map(({ name, content }) => [name, content] as const);
    // The files key is left out until a file has been attached. After the last file is removed it
    // stays, with an empty list.
    this.onChange({ message: this.message.value, ...(files && { files }) });
  }

  private warn(title: string, message: string, files = ''): void {
    const text = (key: string) => this.translate.instant(key, { maxFileSize: MAX_FILE_MB, files }) as string;
    const okBtn = text('inbox.input.attach-max-file-size-warning-ok');
    void this.overlays.showAlert({ title: text(title), message: text(message), okBtn });
  }
}
