/*
 * Loads the terms when the modal is used and lets the customer accept or dismiss them. The request
 * goes through pageLoad, whose state decides what the template shows: the loading overlay, an
 * error with a retry button, or the terms. The error is checked before the data, so terms are not
 * shown next to an error. Both buttons are in the branch with the terms, so the customer can't
 * accept before the text is there. The text is HTML and goes through the markup pipe before it is
 * bound.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MarkupPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFooter, KitTitle, ModalRef } from '@tx-q7700/kit';
import { ClickTelemetryDirective, RenderTelemetryDirective, TimedLoadingOverlayComponent } from '@tx-q7700/mortgage';
import { DisplayErrorMessageComponent } from '../errors/display-error-message.component';
import { pageLoad } from '../errors/page-load';
import { ShareCalculationConditionsAndTermsService } from './share-calculation-conditions-and-terms.service';

/** Modal with the terms for sharing a calculation with the adviser. Closes with `true` if the customer accepts them. */
@Component({
  selector: 'app-share-calculation-terms-and-conditions',
  imports: [
    ClickTelemetryDirective,
    DisplayErrorMessageComponent,
    KitButton,
    KitFooter,
    KitTitle,
    MarkupPipe,
    RenderTelemetryDirective,
    TimedLoadingOverlayComponent,
    TranslatePipe,
  ],
  template: `
    <div appRendered="share-calculation-terms-and-conditions">
      <app-loading-overlay
        key="rkp-loading-share-calculation-terms-and-conditions"
        hideContent
        [isLoading]="load.state().isLoading"
      >
        @if (load.state().error; as error) {
          <app-display-error-message
            [displayErrorMessage]="error.displayErrorMessage"
            (retryButtonClick)="load.retry()"
          />
        } @else if (load.state().data; as terms) {
          <kit-title>{{ terms.title }}</kit-title>
          <section [innerHTML]="terms.text | markup"></section>
          <kit-footer>
            <button
              kitButton
              size="lg"
              attentionLevel="3"
              data-testid="dismiss"
              appClicked="dismiss-share-calculation-terms-and-conditions"
              (click)="modal.close(false)"
            >
              {{
                'brolanta-mortgage-calculation.share-calculation.terms-and-conditions.dismiss-button-text' | translate
              }}
            </button>
            <button
              kitButton
              size="lg"
              data-testid="accept"
              appClicked="accept-share-calculation-terms-and-conditions"
              (click)="modal.close(true)"
            >
              {{
                'brolanta-mortgage-calculation.share-calculation.terms-and-conditions.accept-button-text' | translate
              }}
            </button>
          </kit-footer>
        }
      </app-loading-overlay>
    </div>
  `,
  styles: `
    section {
      display: grid;
      gap: var(--kit-space-xs);
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareCalculationTermsAndConditionsComponent {
  private readonly service = inject(ShareCalculationConditionsAndTermsService);
  /**
   * Closes with false from the dismiss button. Code that opens the modal should share the
   * calculation only on true, and treat any other result as no consent.
   */
  protected readonly modal = inject<ModalRef<boolean>>(ModalRef);
  /**
   * The request is given as a function, so that load.retry() can ask the service for a new one.
   */
  protected readonly load = pageLoad(() => this.service.getShareCalculationTermsAndConditions());
}
