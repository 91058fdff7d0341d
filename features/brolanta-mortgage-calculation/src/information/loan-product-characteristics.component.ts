/*
 * Loads the characteristics of one loan product and passes them to a presentation component. The
 * product id goes through the load callback to the service, while the display name skips the
 * request and goes straight from the input to the heading. An error takes precedence over data,
 * and with neither of them the overlay has no content. The telemetry and timing directives sit on
 * the presentation component, so they come into being only once there is data to show.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { RenderTelemetryDirective, TimedLoadingOverlayComponent } from '@tx-q7700/mortgage';
import { DisplayErrorMessageComponent } from '../errors/display-error-message.component';
import { pageLoad } from '../errors/page-load';
import { LoanProductCharacteristicsService } from './loan-product-characteristics.service';
import { ProductCharacteristicsPresentationComponent } from './product-characteristics-presentation.component';

/** Content of the modal with the characteristics of a loan product. */
@Component({
  selector: 'app-loan-product-characteristics',
  imports: [
    DisplayErrorMessageComponent,
    ProductCharacteristicsPresentationComponent,
    RenderTelemetryDirective,
    TimedLoadingOverlayComponent,
    TimingDirective,
  ],
  template: `
    <app-loading-overlay
      key="rkp-loading-loan-product-characteristics"
      hideContent
      [isLoading]="load.state().isLoading"
    >
      @if (load.state().error; as error) {
        <app-display-error-message
          [displayErrorMessage]="error.displayErrorMessage"
          (retryButtonClick)="load.retry()"
        />
      } @else if (load.state().data; as characteristics) {
        <app-product-characteristics-presentation
          appRendered="loan-product-characteristics"
          cvxTiming="rkp-showing-loan-product-characteristics"
          [displayName]="displayName() ?? ''"
          [productCharacteristicsSections]="characteristics.productCharacteristicsSections"
        />
      }
    </app-loading-overlay>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoanProductCharacteristicsComponent {
  readonly loanProductId = input<string>();
  /**
   * Not looked up from the id; when it is missing, the template passes an empty heading.
   */
  readonly displayName = input<string>();

  private readonly service = inject(LoanProductCharacteristicsService);
  /**
   * Reads the input at the time of the call, since inputs have no bound value yet while the fields
   * are being set.
   */
  protected readonly load = pageLoad(() => this.service.getLoanProductCharacteristics(this.loanProductId()));
}
