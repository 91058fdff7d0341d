/*
 * Lists an example IBAN and the IBAN length for each entry that the opener passes in. The
 * component only displays: it neither sorts nor filters, and it returns no result to the opener.
 * The account step builds the entries from its countries and sorts them by name before it opens
 * this modal.
 */
import { TitleCasePipe } from '@angular/common';
import { flagOf } from '@tx-q7700/corvelle-sdk';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitItem, KitTitle } from '@tx-q7700/kit';

export interface IbanFormatEntry {
  flagCode: string;
  countryName: string;
  /**
   * Shown exactly as given, without grouping or a change of case.
   */
  ibanExample: string;
  ibanLength: number;
}

/** Shows an example IBAN for each country. */
@Component({
  selector: 'app-iban-info-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitAvatar, KitCard, KitItem, KitTitle, TitleCasePipe, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'create-payment.views.creditor-account.iban-info.title' | translate }}</kit-title>
    <p class="kit-muted">{{ 'create-payment.views.creditor-account.iban-info.description' | translate }}</p>
    <!-- Focusable, so that the customer can scroll the list with the keyboard. -->
    <div
      tabindex="0"
      role="group"
      [attr.aria-label]="'create-payment.views.creditor-account.iban-info.title' | translate"
    >
      <kit-card>
        @for (entry of entries(); track entry.flagCode) {
          <kit-item data-testid="iban-format-item">
            <kit-avatar slot="start" size="sm" stroke [imageSrc]="flagOf(entry.flagCode)" />
            <h3>{{ entry.countryName | titlecase }}</h3>
            <p>
              {{ 'create-payment.views.creditor-account.iban-info.iban-example-prefix' | translate }}
              {{ entry.ibanExample }}
            </p>
            <span slot="end" class="kit-amount">{{ entry.ibanLength }}</span>
          </kit-item>
        }
      </kit-card>
    </div>
  `,
})
export class IbanInfoModalComponent {
  /**
   * Required, so the opener has to supply it through `componentProps`. The rows appear in the
   * order of this array.
   */
  readonly entries = input.required<readonly IbanFormatEntry[]>();

  protected readonly flagOf = flagOf;
}
