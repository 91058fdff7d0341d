/*
 * Shows who the meeting is for and edits one way to reach him: the email address for a web
 * meeting, the phone number otherwise. A single form control holds the text; at the start it gets
 * its validator, a subscription and then the first value. From then on each change sends a
 * complete customer to the parent.
 */
import { ChangeDetectionStrategy, Component, computed, input, type OnInit, output } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitInput } from '@tx-q7700/kit';
import { BooTextPipe } from '../gateway/boo-text.pipe';
import { type MeetingCustomer, MeetingForm } from '../gateway/contract';

/** Shows the customer's data, and lets him change the email address or phone number for the meeting. */
@Component({
  selector: 'boo-contact-information',
  imports: [BooTextPipe, KitFormField, KitInput, ReactiveFormsModule, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <p>
      <strong>{{ customer().firstName }} {{ customer().lastName }}</strong>
      @for (line of address(); track $index) {
        <br />{{ line }}
      }
      @if (customer().dateOfBirth; as birthday) {
        <br />{{ 'meeting.contactInformation.birthday' | booText }}: {{ birthday }}
      }
    </p>
    <kit-form-field
      [label]="key() | translate"
      [hasError]="contact.touched && contact.invalid"
      [message]="contact.touched && contact.invalid ? (wrong() | translate) : ''"
    >
      @if (isOnline()) {
        <input id="boo-contact" kitInput type="email" autocomplete="email" [formControl]="contact" />
      } @else {
        <input id="boo-contact" kitInput type="tel" autocomplete="tel" [formControl]="contact" />
      }
    </kit-form-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactInformationComponent implements OnInit {
  readonly customer = input.required<MeetingCustomer>();
  readonly meetingForm = input.required<MeetingForm>();
  /** Emits an empty text for an invalid email address or phone number. */
  readonly updatedCustomer = output<MeetingCustomer>();

  protected readonly isOnline = computed(() => this.meetingForm() === MeetingForm.WEB);
  protected readonly key = computed(() => (this.isOnline() ? 'email' : 'phone-number'));
  protected readonly wrong = computed(() => (this.isOnline() ? 'email-error' : 'phone-number-error'));
  protected readonly address = computed(() => {
    const { street, houseNo, floor, door, postalCode, city } = this.customer().address;
    const lines = [
      [street, houseNo, floor, door],
      [postalCode, city],
    ];
    // Missing parts leave no extra spaces, and a line without parts disappears: 'Elm Road' and '4'
    // with no floor or door give 'Elm Road 4'.
    return lines.map((line) => line.filter(Boolean).join(' ')).filter(Boolean);
  });
  protected readonly contact = new FormControl('', { nonNullable: true, validators: Validators.required });

  ngOnInit(): void {
    // The field is filled from the customer only once, so an empty text that comes back through
    // the parent does not overwrite what is being typed.
    const { email, phoneNumber } = this.customer();
    // Added here because required inputs cannot be read yet while fields are initialized. The
    // phone pattern takes 8 to 15 digits after an optional plus, and allows spaces and invisible
    // format characters around them.
    this.contact.addValidators(
      this.isOnline() ? Validators.email : Validators.pattern(/^[\s\p{Cf}]*\+?([\s\p{Cf}]*\d){8,15}[\s\p{Cf}]*$/u),
    );
    this.contact.valueChanges.subscribe((value) => {
      // Validity is already updated when valueChanges emits. '+45 12 34 56 78' is sent as
      // '+4512345678'; '1234567' has too few digits and is sent as an empty text.
      const contact = this.contact.valid ? value.replace(/[\s\p{Cf}]/gu, '') : '';
      this.updatedCustomer.emit({
        ...this.customer(),
        ...(this.isOnline() ? { email: contact } : { phoneNumber: contact }),
      });
    });
    // Set after the subscription, so that an invalid value from the bank is also emitted as an empty text.
    this.contact.setValue((this.isOnline() ? email : phoneNumber) ?? '');
  }
}
