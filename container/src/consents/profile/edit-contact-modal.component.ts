import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitFormField, KitInput, KitLoadingOverlay, KitTitle, ModalRef } from '@tx-q7700/kit';
import { catchError, map, of, switchMap, tap } from 'rxjs';
import {
  emailValidators,
  FirstErrorKeyPipe,
  GeneralErrorHandlerService,
  PrefixWithPipe,
  UserProfilesService,
} from '../../core';
import type { Contact } from '../../core/contract';

export type ContactType = 'mail' | 'phoneNumber';

const kinds = {
  mail: { text: 'mail', type: 'email', inputMode: 'email', maxLength: 40, validators: emailValidators },
  // Digits alone: a field for numbers would drop zeros and knows no greatest length.
  phoneNumber: {
    text: 'phone',
    type: 'tel',
    inputMode: 'numeric',
    maxLength: 8,
    validators: [Validators.required, Validators.pattern(/^\d{8}$/)],
  },
} as const;

/** Changes an address of the customer; closes with all of them once it is saved. */
@Component({
  selector: 'tmq-edit-contact-modal',
  imports: [
    FirstErrorKeyPipe,
    KitButton,
    KitFooter,
    KitFormField,
    KitInput,
    KitLoadingOverlay,
    KitTitle,
    PrefixWithPipe,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <kit-title>{{ 'user-profile.edit.title' | translate }}</kit-title>
    <form (submit)="$event.preventDefault(); save()">
      <kit-form-field
        counter
        [label]="'user-profile.edit.' + kind().text | translate"
        [hasError]="hasError"
        [message]="
          hasError
            ? (control().errors
              | firstErrorKey
              | prefixWith: 'user-profile.edit.errors.' + kind().text + '.'
              | translate)
            : ''
        "
      >
        <input
          #field
          kitInput
          [type]="kind().type"
          [attr.inputmode]="kind().inputMode"
          [attr.autocomplete]="kind().type"
          [attr.maxlength]="kind().maxLength"
          [formControl]="control()"
          (input)="tidy(field)"
          (paste)="paste($event, field)"
        />
      </kit-form-field>
      <kit-footer>
        <kit-loading-overlay [isLoading]="isSaving()">
          <button
            kitButton
            expand
            size="lg"
            [disabled]="!control().dirty || control().invalid || isSaving()"
            (click)="save()"
          >
            {{ 'user-profile.edit.save' | translate }}
          </button>
        </kit-loading-overlay>
      </kit-footer>
    </form>
  `,
  styles: `
    kit-loading-overlay {
      width: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditContactModalComponent {
  private readonly errors = inject(GeneralErrorHandlerService);
  private readonly modal = inject<ModalRef<readonly Contact[]>>(ModalRef);
  private readonly profiles = inject(UserProfilesService);

  readonly contactType = input.required<ContactType>();
  /** All of the customer's, as they are known. */
  readonly contacts = input.required<readonly Contact[]>();

  protected readonly kind = computed(() => kinds[this.contactType()]);
  protected readonly control = computed(() => {
    const current = this.contacts().find(({ type }) => type === this.contactType());
    return new FormControl(current?.value ?? '', { nonNullable: true, validators: [...this.kind().validators] });
  });
  protected readonly isSaving = signal(false);

  constructor() {
    this.modal.canDismiss = () => !this.isSaving();
  }

  protected get hasError(): boolean {
    return this.control().invalid && this.control().touched;
  }

  /** Numbers are written in pairs, and in a phone's contacts with the country's. */
  protected tidy(field: HTMLInputElement): void {
    const text = this.tidied(field.value);
    if (text === field.value) return;
    const caret = this.tidied(field.value.slice(0, field.selectionStart ?? undefined)).length;
    this.control().setValue(text);
    field.setSelectionRange(caret, caret);
  }

  /** The browser itself would cut off what is too long because of its blanks. */
  protected paste(event: ClipboardEvent, field: HTMLInputElement): void {
    if (this.contactType() !== 'phoneNumber') return;
    event.preventDefault();
    const [start, end] = [field.selectionStart ?? 0, field.selectionEnd ?? 0];
    const pasted = event.clipboardData?.getData('text') ?? '';
    this.control().setValue(this.tidied(field.value.slice(0, start) + pasted + field.value.slice(end)));
    this.control().markAsDirty();
  }

  protected save(): void {
    const control = this.control();
    if (!control.dirty || control.invalid || this.isSaving()) return;
    this.isSaving.set(true);
    control.disable();
    this.profiles
      .getUserProfile()
      .pipe(
        tap({ error: () => this.errors.showGeneralToast() }), // nothing was sent
        // The bank takes all of them at once: the others stay as they are now, not as they were when the page was read.
        map(({ contacts }) => this.changedContacts(contacts ?? [], control.value)),
        switchMap((contacts) =>
          this.profiles.updateContacts(contacts).pipe(
            tap({ error: (error: unknown) => this.errors.showFailedChange(error, 'user-profile.edit.unknown') }),
            map(() => contacts),
          ),
        ),
        catchError(() => of(undefined)),
      )
      .subscribe((contacts) => {
        this.isSaving.set(false);
        if (contacts) void this.modal.close(contacts);
        else control.enable();
      });
  }

  private tidied(text: string): string {
    return this.contactType() === 'phoneNumber' ? text.replace(/[\s-]/g, '').replace(/^(\+|00)45/, '') : text;
  }

  private changedContacts(contacts: readonly Contact[], value: string): Contact[] {
    const type = this.contactType();
    if (!contacts.some((contact) => contact.type === type)) return [...contacts, { type, value }];
    return contacts.map((contact) => (contact.type === type ? { ...contact, value } : contact));
  }
}
