import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitNext } from '@tx-q7700/kit';
import { Subject, throttleTime } from 'rxjs';

/** In milliseconds: a double tap starts the camera only once. */
const SCANNER_THROTTLE = 500;

/** The buttons below the numbers of a bill: scan the slip, or continue with the numbers. */
@Component({
  selector: 'tmq-paybill-desination-input-form-footer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitIcon, KitNext, TranslatePipe],
  template: `
    @if (isPhone && showOpenScannerButton()) {
      <button kitButton type="button" attentionLevel="3" data-testid="form-scanButton" (click)="clicks.next()">
        <kit-icon customName="scanner" />{{ 'pay-bill.form.scanButton' | translate }}
      </button>
    }
    <button kitButton type="button" data-testid="form-saveButton" [kitNext]="disableSaveButton()" (next)="saves.next()">
      {{ 'pay-bill.form.saveButton' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: var(--kit-space-s);
      margin-top: 16px;
    }
  `,
})
export class PaybillDesinationInputFormFooterComponent {
  protected readonly isPhone = inject(Platform).is('hybrid');
  protected readonly clicks = new Subject<void>();
  protected readonly saves = new Subject<void>();

  /** The save button looks disabled, but pressing it shows what is missing. */
  readonly disableSaveButton = input(true, { transform: booleanAttribute });
  readonly showOpenScannerButton = input(false, { transform: booleanAttribute });
  readonly openScanner = outputFromObservable(this.clicks.pipe(throttleTime(SCANNER_THROTTLE)));
  readonly saveForm = outputFromObservable(this.saves);
}
