import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { LongDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitIcon, Overlays } from '@tx-q7700/kit';

/** Tells that a consent is given, and takes it back once the customer has confirmed that. */
@Component({
  selector: 'tmq-given-consent',
  imports: [KitButton, KitCard, KitIcon, LongDatePipe, TranslatePipe],
  template: `
    <kit-card hasPadding>
      <h2>{{ 'permission.consent-approved' | translate }}</h2>
      @if (date(); as date) {
        <p class="kit-muted">{{ date | longDate }}</p>
      }
      @if (showRevokeButton()) {
        <button kitButton attentionLevel="3" themeColor="danger" (click)="confirmRevocation()">
          <kit-icon name="trash" />
          {{ 'permission.revoke-consent' | translate }}
        </button>
      }
    </kit-card>
  `,
  styles: `
    button {
      margin-top: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GivenConsentComponent {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  readonly date = input<number | string | Date>();
  readonly showRevokeButton = input(true);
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
    if (isConfirmed) this.revoke.emit();
  }
}
