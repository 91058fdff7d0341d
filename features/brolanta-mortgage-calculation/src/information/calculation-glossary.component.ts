/*
 * Shows the glossary inside a loading overlay and picks one of two views from a single load state.
 * The state is set up with a callback to the glossary service, and the template reads isLoading,
 * error and data from it. An error replaces the texts with a message whose retry event calls
 * load.retry(). Without an error the groups view gets whatever data there is, which may still be
 * undefined.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { RenderTelemetryDirective, TimedLoadingOverlayComponent } from '@tx-q7700/mortgage';
import { DisplayErrorMessageComponent } from '../errors/display-error-message.component';
import { pageLoad } from '../errors/page-load';
import { CalculationGlossaryService } from './calculation-glossary.service';
import { InformationGroupsComponent } from './information-groups.component';

/** Content of the modal that explains the terms used in a calculation. */
@Component({
  selector: 'app-calculation-glossary',
  imports: [
    DisplayErrorMessageComponent,
    InformationGroupsComponent,
    RenderTelemetryDirective,
    TimedLoadingOverlayComponent,
    TimingDirective,
    TranslatePipe,
  ],
  template: `
    <div appRendered="calculation-glossary" cvxTiming="rkp-showing-calculation-glossary">
      <app-loading-overlay key="rkp-loading-calculation-glossary" hideContent [isLoading]="load.state().isLoading">
        @if (load.state().error; as error) {
          <app-display-error-message
            [displayErrorMessage]="error.displayErrorMessage"
            (retryButtonClick)="load.retry()"
          />
        } @else {
          <app-information-groups
            [title]="'brolanta-mortgage-calculation.calculation-glossary.title' | translate"
            [subtitle]="'brolanta-mortgage-calculation.calculation-glossary.subtitle' | translate"
            [data]="load.state().data"
          />
        }
      </app-loading-overlay>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalculationGlossaryComponent {
  private readonly service = inject(CalculationGlossaryService);
  /**
   * Keep this below service: fields are set in order, and a callback that runs during construction
   * would find a later field undefined.
   */
  protected readonly load = pageLoad(() => this.service.getCalculationGlossary());
}
