import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule, type ValidatorFn, Validators } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Orders, record, understand, whole } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFooter, KitFormField, KitInput, KitLoadingOverlay, KitTitle, ModalRef } from '@tx-q7700/kit';
import { emailValidators, FirstErrorKeyPipe, GeneralErrorHandlerService, UserProfilesService } from '../../core';
import type { Contact, UserProfile } from '../../core/contract';

export type ContactType = 'mail' | 'phoneNumber';

interface Kind {
  readonly label: string;
  readonly errors: Readonly<Partial<Record<string, string>>>;
  readonly type: string;
  readonly inputMode: string;
  readonly maxLength: number;
  readonly validators: readonly ValidatorFn[];
}

const kinds: Readonly<Record<ContactType, Kind>> = {
  mail: {
    label: 'user-profile.edit.mail',
    errors: { required: 'user-profile.edit.errors.mail.required', pattern: 'user-profile.edit.errors.mail.pattern' },
    // With the type "email", Firefox doesn't say which text is selected, so a pasted address would seem too long.
    type: 'text',
    inputMode: 'email',
    maxLength: 40,
    validators: emailValidators,
  },
  // A Danish number has 8 digits. A foreign one begins with its country code.
  phoneNumber: {
    label: 'user-profile.edit.phone',
    errors: { required: 'user-profile.edit.errors.phone.required', pattern: 'user-profile.edit.errors.phone.pattern' },
    type: 'tel',
    inputMode: 'tel',
    maxLength: 17,
    validators: [Validators.required, Validators.pattern(/^(\d{8}|(\+|00)\d{8,15})$/)],
  },
};

/** The bank always gets all contacts at once, so they are kept as they were received. */
const withContacts = record<UserProfile>({ contacts: whole((contact) => contact as Contact) });

/** Changes the customer's e-mail address or phone number. After saving, closes with all his contacts. */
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
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <kit-title>{{ 'user-profile.edit.title' | translate }}</kit-title>
    <form (submit)="$event.preventDefault(); save()">
      <kit-form-field
        counter
        [label]="kind().label | translate"
        [hasError]="hasError"
        [message]="hasError ? (kind().errors[control().errors | firstErrorKey] ?? '' | translate) : ''"
      >
        <input
          #field
          kitInput
          [type]="kind().type"
          [attr.inputmode]="kind().inputMode"
          [attr.autocomplete]="kind().inputMode"
          autocapitalize="off"
          autocorrect="off"
          spellcheck="false"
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
  private readonly orders = inject(Orders);
  private readonly profiles = inject(UserProfilesService);
  private readonly translate = inject(TranslateService);

  readonly contactType = input.required<ContactType>();
  /** All phone numbers and e-mail addresses of the customer that the bank has. */
  readonly contacts = input.required<readonly Contact[]>();

  protected readonly kind = computed(() => kinds[this.contactType()]);
  /** The contact that the profile shows: the first of its type. */
  private readonly shown = computed(() => this.contacts().find((contact) => contact?.type === this.contactType()));
  protected readonly control = computed(
    () => new FormControl(this.shown()?.value ?? '', { nonNullable: true, validators: [...this.kind().validators] }),
  );
  protected readonly isSaving = signal(false);

  protected get hasError(): boolean {
    return this.control().invalid && this.control().touched;
  }

  /**
   * Removes spaces and invisible characters. Numbers from a phone's contacts often also have hyphens and the Danish
   * country code.
   */
  protected tidy(field: HTMLInputElement): void {
    const text = this.tidied(field.value);
    if (text === field.value) return;
    const caret = this.tidied(field.value.slice(0, field.selectionStart ?? undefined)).length;
    this.control().setValue(text);
    field.setSelectionRange(caret, caret);
  }

  /**
   * Inserts the text itself, because the browser would cut off a number that is too long only because of its spaces.
   */
  protected paste(event: ClipboardEvent, field: HTMLInputElement): void {
    if (this.contactType() !== 'phoneNumber') return;
    event.preventDefault();
    const [start, end] = [field.selectionStart ?? 0, field.selectionEnd ?? 0];
    const pasted = event.clipboardData?.getData('text') ?? '';
    this.control().setValue(this.tidied(field.value.slice(0, start) + pasted + field.value.slice(end)));
    this.control().markAsDirty();
  }

  protected async save(): Promise<void> {
    const control = this.control();
    if (!control.dirty || control.invalid || this.isSaving()) return;
    this.isSaving.set(true);
    control.disable();
    const name = this.translate.instant('user-profile.edit.order') as string;
    const { outcome, answer, error, wasBinding, wasShownElsewhere } = await this.orders.place(
      { name, about: 'contacts', change: control.value },
      async ({ prepare, send }) => {
        // Load the contacts again, so that changes made elsewhere are not overwritten.
        const { contacts } = await prepare(this.profiles.getUserProfile().pipe(understand(withContacts)));
        const changed = this.changedContacts(contacts!, control.value);
        await send(this.profiles.updateContacts(changed));
        return changed;
      },
    );
    this.isSaving.set(false);
    if (outcome === 'done') return this.modal.close(answer);
    control.enable();
    if (wasShownElsewhere || outcome === 'cancelled') return;
    if (wasBinding) this.errors.showFailedChange(error, 'user-profile.edit.unknown');
    else this.errors.showGeneralToast();
  }

  private tidied(text: string): string {
    const compact = text.replace(/[\s\p{Cf}]/gu, '');
    return this.contactType() === 'phoneNumber' ? compact.replace(/-/g, '').replace(/^(\+|00)45/, '') : compact;
  }

  private changedContacts(contacts: readonly Contact[], value: string): Contact[] {
    const type = this.contactType();
    const ofType = contacts.filter((contact) => contact?.type === type);
    const previous = ofType.find((contact) => contact.value === this.shown()?.value) ?? ofType.at(0);
    return previous
      ? contacts.map((contact) => (contact === previous ? { ...contact, value } : contact))
      : [...contacts, { type, value }];
  }
}
