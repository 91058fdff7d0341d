/*
 * Shows a contact's texts, which are translation keys, and leaves out those that are missing. The
 * phone link dials +45 if there is no country code, and falls back to the number as received if
 * the pipe returns nothing for it. So 70123456 links to tel:+45 70123456 and reads 70 12 34 56.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitButton, KitIcon, KitTitle } from '@tx-q7700/kit';
import type { InsuranceContact } from '../contract';

/** Shows how to call the provider of an insurance. */
@Component({
  selector: 'insurance-contact-card',
  imports: [KitAvatar, KitButton, KitIcon, KitTitle, PhoneNumberPipe, TranslatePipe],
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
      align-content: start;
      justify-items: start;
    }
  `,
  template: `
    @let person = contact();
    <kit-title>{{ person.title ?? '' | translate }}</kit-title>
    @if (person.icon) {
      <kit-avatar size="lg"><kit-icon size="lg" [customName]="person.icon" /></kit-avatar>
    }
    @if (person.contactTitle) {
      <h2>{{ person.contactTitle | translate }}</h2>
    }
    @if (person.callInformationText) {
      <p>{{ person.callInformationText | translate }}</p>
    }
    @if (person.supplementaryCallInformationText) {
      <p>{{ person.supplementaryCallInformationText | translate }}</p>
    }
    @if (person.phoneNumber; as phone) {
      <a kitButton [href]="'tel:' + (phone.countryCode ?? '+45') + ' ' + phone.number">{{
        (phone.number | phoneNumber) || phone.number
      }}</a>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceContactCardComponent {
  /**
   * Required, so it must be set before the first rendering, either through the props of a modal or
   * with setInput; reading it earlier throws.
   */
  readonly contact = input.required<InsuranceContact>();
}
