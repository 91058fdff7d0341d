/*
 * Displays a `DisplayErrorMessage` and offers the ways out that it permits. Trying again is left
 * to the parent, which gets an event, whereas contacting the adviser is handled here through the
 * host's modal.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, ErrorHandler, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { ADVISOR_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitButton, KitCard, KitEmptyState } from '@tx-q7700/kit';
import { ClickTelemetryDirective, RenderTelemetryDirective } from '@tx-q7700/mortgage';
import { type DisplayErrorMessage, ErrorType } from './display-error';

/** Error message, with buttons to try again and to contact the adviser if the error allows them. */
@Component({
  selector: 'app-display-error-message',
  imports: [
    ClickTelemetryDirective,
    KitButton,
    KitCard,
    KitEmptyState,
    NgTemplateOutlet,
    RenderTelemetryDirective,
    TranslatePipe,
  ],
  templateUrl: './display-error-message.component.html',
  styles: `
    :host {
      display: block;
    }
    .buttons {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: var(--kit-space-s);
      margin-top: var(--kit-space-m);
    }
  `,
  host: { role: 'alert' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisplayErrorMessageComponent {
  /**
   * Without an error, `message` is undefined and `isInformation` is false.
   */
  readonly displayErrorMessage = input<DisplayErrorMessage | null>();
  /**
   * Only reports the click. The parent has to load again, for example with `retry` of `pageLoad`.
   */
  readonly retryButtonClick = output();

  private readonly apis = inject(ApiAcquisitionService);
  private readonly errorHandler = inject(ErrorHandler);

  protected readonly message = computed(() => this.displayErrorMessage()?.errorMessage);
  /**
   * Compares explicitly, because `ErrorType.INFO` is 0 and would count as false in a condition.
   */
  protected readonly isInformation = computed(() => this.displayErrorMessage()?.errorType === ErrorType.INFO);

  /**
   * The one `catch` covers both a host API that can't be obtained and a modal that fails to open.
   */
  protected contactAdvisor(): void {
    this.apis
      .getApi(ADVISOR_MODAL_API)
      .then((api) => api.showAdvisorModal(true))
      .catch((error: unknown) => this.errorHandler.handleError(error));
  }
}
