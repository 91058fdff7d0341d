/*
 * Loads the messages about one calculation and shows them in groups, or an error view in their
 * place. The calculation id comes in as an input and goes through the load callback to the
 * messages service; the converted answer reaches the groups view as load.state().data. The retry
 * event of the error view goes to load.retry(), and the overlay follows isLoading.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { RenderTelemetryDirective, TimedLoadingOverlayComponent } from '@tx-q7700/mortgage';
import { DisplayErrorMessageComponent } from '../errors/display-error-message.component';
import { pageLoad } from '../errors/page-load';
import { CalculationInformationMessagesService } from './calculation-information-messages.service';
import { InformationGroupsComponent } from './information-groups.component';

/** Content of the modal with the partner's messages about a calculation. */
@Component({
  selector: 'app-calculation-information-messages',
  imports: [
    DisplayErrorMessageComponent,
    InformationGroupsComponent,
    RenderTelemetryDirective,
    TimedLoadingOverlayComponent,
    TimingDirective,
    TranslatePipe,
  ],
  template: `
    <div appRendered="calculation-information-messages" cvxTiming="rkp-showing-calculation-information-messages">
      <app-loading-overlay
        key="rkp-loading-calculation-information-messages"
        hideContent
        [isLoading]="load.state().isLoading"
      >
        @if (load.state().error; as error) {
          <app-display-error-message
            [displayErrorMessage]="error.displayErrorMessage"
            (retryButtonClick)="load.retry()"
          />
        } @else {
          <app-information-groups
            [title]="'brolanta-mortgage-calculation.calculation-information-messages.title' | translate"
            [data]="load.state().data"
          />
        }
      </app-loading-overlay>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalculationInformationMessagesComponent {
  /**
   * May stay undefined; it is then passed on to the service as it is.
   */
  readonly bqPortfolioCalculationId = input<string>();

  private readonly service = inject(CalculationInformationMessagesService);
  /**
   * The id is read inside the callback because Angular sets inputs after the constructor has run.
   * Read outside it, the id would still be undefined.
   */
  protected readonly load = pageLoad(() =>
    this.service.getCalculationInformationMessages(this.bqPortfolioCalculationId()),
  );
}
