/*
 * Shows the customer's name and address, and lets the customer correct the phone number and email
 * address before they are sent. The controls are filled once from `customer`, and `submit` emits
 * the tidied values through `send`. The form doesn't send anything to the server itself. It only
 * reads from the store whether a lead is on its way, to show the button as busy and ignore
 * presses.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngrx/store';
import { KitButton, KitFooter, KitFormField, KitInput, KitNext } from '@tx-q7700/kit';
import { type BancassuranceCustomer, BancassuranceSelectors, type Lead } from '../core/contract';

/** Form in which the customer checks the phone number and email address for the insurance partner. */
@Component({
  selector: 'ban-contact-me-form',
  imports: [KitButton, KitFooter, KitFormField, KitInput, KitNext, ReactiveFormsModule, TranslatePipe],
  template: `
    <p>{{ 'bancassurance.contact-me.text' | translate }}</p>
    <form class="kit-stack" [formGroup]="form" (submit)="$event.preventDefault()">
      <p>
        <strong>{{ customer().firstName }} {{ customer().lastName }}</strong>
        @for (line of address(); track $index) {
          <br />{{ line }}
        }
      </p>
      <kit-form-field
        [label]="'bancassurance.contact-me.phone' | translate"
        [hasError]="phoneNumber.touched && phoneNumber.invalid"
        [message]="
          phoneNumber.touched && phoneNumber.invalid ? ('bancassurance.contact-me.phone-error' | translate) : ''
        "
      >
        <input kitInput type="tel" autocomplete="tel" formControlName="phoneNumber" />
      </kit-form-field>
      <kit-form-field
        [label]="'bancassurance.contact-me.email' | translate"
        [hasError]="email.touched && email.invalid"
        [message]="email.touched && email.invalid ? ('bancassurance.contact-me.email-error' | translate) : ''"
      >
        <input kitInput type="email" autocomplete="email" formControlName="email" />
      </kit-form-field>
    </form>
    <kit-footer>
      <button
        kitButton
        expand
        size="lg"
        [class.is-busy]="isSending()"
        [attr.aria-busy]="isSending()"
        [kitNext]="form"
        (next)="submit()"
      >
        {{ 'bancassurance.contact-me.send' | translate }}
      </button>
    </kit-footer>
  `,
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactMeFormComponent implements OnInit {
  private readonly lead = inject(Store).selectSignal(BancassuranceSelectors.lead);

  readonly customer = input.required<BancassuranceCustomer>();
  readonly send = output<Lead>();

  protected readonly isSending = computed(() => this.lead().isLoading);
  /**
   * Gives up to two lines and leaves out empty parts. Street `Street`, number `14`, floor `2` and
   * door `tv` give `Street 14, 2. tv`, followed by a line with the postal code and city.
   */
  protected readonly address = computed(() => {
    const { street, houseNo, floor, door, postalCode, city } = this.customer().address;
    const join = (...parts: string[]) => parts.filter(Boolean).join(' ');
    // The floor is checked first, so that an empty one doesn't leave a lone full stop.
    const home = join(floor && `${floor}.`, door);
    return [[join(street, houseNo), home].filter(Boolean).join(', '), join(postalCode, city)].filter(Boolean);
  });

  /**
   * Accepts 8 to 15 digits with an optional plus in front. Spaces and invisible format characters,
   * which can come along when a number is pasted, may stand anywhere between them. `required` is
   * needed as well, because the pattern validator accepts an empty value.
   */
  protected readonly phoneNumber = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern(/^[\s\p{Cf}]*\+?([\s\p{Cf}]*\d){8,15}[\s\p{Cf}]*$/u)],
  });
  /**
   * May be left empty, since `Validators.email` accepts an empty value.
   */
  protected readonly email = new FormControl('', { nonNullable: true, validators: Validators.email });
  protected readonly form = new FormGroup({ phoneNumber: this.phoneNumber, email: this.email });

  /**
   * A required input can't be read in the constructor yet. As this runs only once, a later change
   * of `customer` doesn't overwrite what has been typed.
   */
  ngOnInit(): void {
    const { phoneNumber, email } = this.customer();
    this.form.setValue({ phoneNumber: phoneNumber ?? '', email: email ?? '' });
  }

  protected submit(): void {
    // The busy button isn't disabled, so a second press can still get here.
    if (this.isSending()) return;
    // Removes the characters that the pattern tolerates: `+45 12 34 56 78` is sent as
    // `+4512345678`.
    this.send.emit({ phoneNumber: this.phoneNumber.value.replace(/[\s\p{Cf}]/gu, ''), email: this.email.value.trim() });
  }
}
