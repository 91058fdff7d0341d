/*
 * Shows the card of a given consent and asks for confirmation before it reports a withdrawal. The
 * withdrawal itself is left to the parent, which listens to `revoke`.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { ConsentGivenCardComponent } from '../elements/consent-given-card.component';

/** Shows that a consent has been given, and lets the customer withdraw it. */
@Component({
  selector: 'tmq-given-consent',
  imports: [ConsentGivenCardComponent, TranslatePipe],
  template: `
    <tmq-consent-given-card
      [title]="'permission.consent-approved' | translate"
      [date]="date()"
      [deleteText]="showRevokeButton() ? ('permission.revoke-consent' | translate) : ''"
      (delete)="confirmRevocation()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GivenConsentComponent {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  readonly date = input<number | string | Date>();
  /**
   * If false, the card gets an empty `deleteText` and therefore shows no button, so
   * `confirmRevocation` can't be started.
   */
  readonly showRevokeButton = input(true);
  /**
   * Tells the customer what a withdrawal means. It is empty for a consent that has no such
   * warning.
   */
  readonly revokeConfirmAlertMessage = input('');
  readonly revoke = output();

  protected async confirmRevocation(): Promise<void> {
    const isConfirmed = await this.overlays.showAlert({
      title: this.translate.instant('permission.revoke-question'),
      message: this.revokeConfirmAlertMessage(),
      okBtn: { text: this.translate.instant('permission.revoke-consent'), isDestructive: true },
      cancelBtn: this.translate.instant('permission.keep-consent'),
      icon: { name: 'trash', themeColor: 'danger' },
    });
    // The alert is awaited first, so a customer who keeps the consent causes no event, and the
    // parent needs no question of its own.
    if (isConfirmed) this.revoke.emit();
  }
}
