import {
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  input,
  type OnDestroy,
  output,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { KitButton, Overlays } from '@tx-q7700/kit';
import { filter, take } from 'rxjs';
import {
  payBillScannerActivate,
  payBillScannerActivateError,
  payBillScannerActivateSuccess,
  payBillScannerChangePosition,
  payBillScannerClose,
  payBillScannerCloseSucess,
  payBillScannerScan,
  payBillScannerScanSuccess,
  type PaymentSlip,
  type ScannerConfig,
} from '../contract';

/**
 * Runs the camera until it has read a slip or the customer stops it. The phone draws the camera's picture above the
 * page. This component is visible while the camera starts, or if the picture is in another place.
 */
@Component({
  selector: 'tmq-select-pay-bill-preview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton],
  template: `
    <p role="status">{{ config().infoLabelText }}</p>
    <!-- The phone's back key presses the button with the class "kit-back" instead of closing the drawer. -->
    <button kitButton class="kit-back" type="button" attentionLevel="2" data-testid="stop-scan" (click)="stop()">
      {{ config().buttonText }}
    </button>
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0 0 auto;
      z-index: 1;
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: space-between;
      gap: var(--kit-space-m);
      min-height: 316px;
      padding: var(--kit-space-m);
      border-radius: inherit;
      background: var(--kit-text-color);
      color: var(--kit-surface);
      text-align: center;
    }
  `,
})
export class SelectPayBillPreviewComponent implements OnDestroy {
  private readonly actions$ = inject(Actions);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private state: 'new' | 'starting' | 'on' | 'off' = 'new';

  readonly config = input.required<ScannerConfig>();
  /** The camera has stopped without reading a slip. */
  readonly hide = output<void>();
  readonly done = output<PaymentSlip>();

  constructor() {
    const actions$ = this.actions$.pipe(takeUntilDestroyed());
    actions$.pipe(ofType(payBillScannerActivateSuccess)).subscribe(() => {
      if (this.state !== 'starting') return;
      this.state = 'on';
      this.store.dispatch(payBillScannerScan());
    });
    actions$.pipe(ofType(payBillScannerActivateError)).subscribe(() => {
      if (this.state !== 'starting') return;
      const message = this.translate.instant('pay-bill.scanner-overlay.failed') as string;
      this.overlays.showToast({ message, messageType: 'warning' });
      this.state = 'off';
      this.hide.emit();
    });
    actions$.pipe(ofType(payBillScannerScanSuccess)).subscribe(({ result }) => {
      if (this.state !== 'on') return;
      this.turnOff();
      this.done.emit(result);
    });
    // The camera was closed by its own stop button, after a failed picture, or because the customer left the page.
    actions$.pipe(ofType(payBillScannerCloseSucess)).subscribe(() => {
      if (this.state !== 'on') return;
      this.state = 'off';
      this.hide.emit();
    });
    effect(() => {
      const config = this.config();
      const isNew = this.state === 'new';
      if (isNew) this.state = 'starting';
      untracked(() => this.store.dispatch((isNew ? payBillScannerActivate : payBillScannerChangePosition)({ config })));
    });
  }

  ngOnDestroy(): void {
    this.turnOff();
  }

  protected stop(): void {
    this.turnOff();
    this.hide.emit();
  }

  /** If the camera is still starting, waits until it is on, because it can't be turned off earlier. */
  private turnOff(): void {
    const { state } = this;
    this.state = 'off';
    if (state === 'on') this.store.dispatch(payBillScannerClose());
    if (state !== 'starting') return;
    this.actions$
      .pipe(
        ofType(payBillScannerActivateSuccess, payBillScannerActivateError),
        take(1),
        filter(({ type }) => type === payBillScannerActivateSuccess.type),
      )
      .subscribe(() => this.store.dispatch(payBillScannerClose()));
  }
}
