/*
 * Chooses between the answer buttons and the card of a given consent, depending on `isOptedIn`. It
 * keeps no state and saves nothing: each press is passed to the parent as an event. A withdrawal
 * arrives here only after the card has had it confirmed.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter } from '@tx-q7700/kit';
import { GivenConsentComponent } from './given-consent.component';

/** The buttons to answer a consent or, if it has been given, the card to withdraw it. */
@Component({
  selector: 'tmq-permission-approval',
  imports: [GivenConsentComponent, KitButton, KitFooter, TranslatePipe],
  template: `
    @if (isOptedIn()) {
      <tmq-given-consent
        [date]="optedInDate()"
        [showRevokeButton]="showRevokeButton()"
        [revokeConfirmAlertMessage]="revokeConfirmAlertMessage()"
        (revoke)="revokeConsent.emit()"
      />
    } @else {
      <kit-footer>
        @if (showRejectButton()) {
          <button kitButton attentionLevel="2" size="lg" (click)="rejectConsent.emit()">
            {{ 'permission.skip-button' | translate }}
          </button>
        }
        <button kitButton [attentionLevel]="showRejectButton() ? 2 : 1" size="lg" (click)="approveConsent.emit()">
          {{ 'permission.approve-consent' | translate }}
        </button>
      </kit-footer>
    }
  `,
  // The buttons are moved to the footer, so this element must not leave a gap.
  styles: ':host { display: contents }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PermissionApprovalComponent {
  readonly isOptedIn = input(false, { transform: booleanAttribute });
  /**
   * Used only when `isOptedIn` is true. If it is undefined, the card leaves out the date.
   */
  readonly optedInDate = input<number | string | Date>();
  /**
   * Also sets the weight of the approve button. With a reject button both have attention level 2,
   * so neither stands out. Alone, the approve button has level 1.
   */
  readonly showRejectButton = input(false, { transform: booleanAttribute });
  /**
   * False by default, unlike in the card itself, so a parent has to ask for the button.
   */
  readonly showRevokeButton = input(false, { transform: booleanAttribute });
  readonly revokeConfirmAlertMessage = input('');
  readonly approveConsent = output();
  readonly rejectConsent = output();
  readonly revokeConsent = output();
}
