/*
 * Confirms that the card was added and closes itself through `ModalRef` when the customer taps the
 * button. The pictures are data URLs built in the code, so they need no request.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitOutcome, ModalRef } from '@tx-q7700/kit';
import { contactlessSymbol, googlePayMark } from './pictures';

/** Shown when the card is in the wallet. Also shows the symbols of shops that accept it. */
@Component({
  selector: 'app-google-pay-reciept-modal',
  imports: [KitButton, KitOutcome, TranslatePipe],
  template: `
    <kit-outcome
      outcome="done"
      size="part"
      [title]="'google-pay.provision-success-title' | translate"
      [subtitle]="'google-pay.provision-success-text-block' | translate"
    >
      <div class="signs">
        <img [src]="contactlessSymbol" alt="Contactless payment symbol" />
        <img [src]="googlePayMark" alt="Google Pay logo" />
      </div>
      <button kitButton size="lg" data-testid="ok" (click)="close()">
        {{ 'google-pay.provision-success-button-ok' | translate }}
      </button>
    </kit-outcome>
  `,
  styles: `
    .signs {
      display: flex;
      justify-content: center;
      gap: 16px;
      margin-block: 8px 16px;
    }
    img {
      width: 96px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GooglePayReceiptModalComponent {
  private readonly modal = inject(ModalRef);
  private readonly sanitizer = inject(DomSanitizer);

  /**
   * Makes Angular bind the data URL as it is, without its own check of URLs. This holds for
   * whatever is passed in, so the argument has to stay a constant from the code and never come
   * from input.
   */
  protected readonly contactlessSymbol = this.sanitizer.bypassSecurityTrustUrl(contactlessSymbol);
  protected readonly googlePayMark = this.sanitizer.bypassSecurityTrustUrl(googlePayMark);

  /**
   * Only closes the modal. It passes no result and changes nothing in the store.
   */
  protected close(): void {
    void this.modal.close();
  }
}
