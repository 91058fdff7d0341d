/*
 * Opens the pension service in a web view and closes the modal with true once a new report is
 * found. The date of the present report is requested before the page opens, so that the dates can
 * be compared if the page returns no `result`. Two signals carry the state to the template, for
 * the busy button and the failure notice.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitFooter, KitTitle, ModalRef } from '@tx-q7700/kit';
import { WebViewService } from '../../core';
import { ENVIRONMENT } from '../../core/contract';
import { PensionReportService } from './pension-report.service';

/** Opens PensionsInfo, the national pension service, where the customer logs in and fetches a new report. */
@Component({
  selector: 'tmq-pensions-info-update',
  imports: [KitButton, KitEmptyState, KitFooter, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'pensions-info-update.title' | translate }}</kit-title>
    <div role="alert">
      @if (hasFailed()) {
        <p class="kit-notice warning">{{ 'pensions-info-update.failed' | translate }}</p>
      }
    </div>
    <kit-empty-state
      iconName="pension"
      [title]="'pensions-info-update.header' | translate"
      [subtitle]="'pensions-info-update.text' | translate"
    />
    <kit-footer>
      <button kitButton size="lg" [class.is-busy]="isBusy()" (click)="update()">
        {{ 'pensions-info-update.button' | translate }}
      </button>
    </kit-footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionsInfoUpdateComponent {
  private readonly address = inject(ENVIRONMENT).pensionsInfoUrl;
  private readonly modal = inject<ModalRef<boolean>>(ModalRef);
  private readonly reports = inject(PensionReportService);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);
  private readonly webView = inject(WebViewService);

  protected readonly isBusy = signal(false);
  protected readonly hasFailed = signal(false);

  protected async update(): Promise<void> {
    // The button only gets a class while busy and isn't disabled, so a second click is stopped
    // here.
    if (this.isBusy()) return;
    this.isBusy.set(true);
    this.hasFailed.set(false);
    try {
      // Must come before the web view opens, or the remembered date could already be that of the
      // new report. It isn't awaited here; `isNew()` waits for it.
      this.reports.leave();
      const { result } = await this.webView.openWebView({
        title: this.translate.instant('pensions-info-update.title') as string,
        openUrl: this.address,
        targetBaseUrl: `${this.address}done`,
        parameterNames: ['result'],
      });
      // Without a result, the customer may have turned back: then the date of the report decides.
      if (result ? result === 'updated' : await this.reports.isNew()) await this.modal.close(true);
      this.hasFailed.set(!!result);
    } catch (error) {
      // A failed date request doesn't end up here: `readDate` turns it into undefined, and
      // `isNew()` then gives false.
      this.telemetry.trackError(error);
      this.hasFailed.set(true);
    } finally {
      // Runs after an error too, so the customer can press the button again.
      this.isBusy.set(false);
    }
  }
}
