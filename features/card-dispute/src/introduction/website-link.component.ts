/*
 * Sends the customer to the bank's web form with one button. It reads the introduction from the
 * store but dispatches no fetch itself, so the data must be loaded elsewhere. The template checks
 * for an error first, then for loading, and shows the button only if there is a URL.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService, LinkType } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitLoading } from '@tx-q7700/kit';
import { GenericErrorComponent } from '../screens/generic-error.component';
import { selectIntroduction } from '../store/selectors';

/** Shown if the customer must use the form on the bank's website. */
@Component({
  selector: 'card-dispute-website-link',
  imports: [GenericErrorComponent, KitButton, KitEmptyState, KitLoading, TranslatePipe],
  template: `
    @if (introduction().error; as request) {
      <card-dispute-generic-error [request]="request" />
    } @else {
      <card-dispute-spinner-wrapper [loading]="introduction().loading">
        @if (introduction().url; as url) {
          <kit-empty-state
            size="page"
            iconName="copy"
            [title]="'card-dispute.website-link.empty-state.title' | translate"
            [subtitle]="'card-dispute.website-link.empty-state.subtitle' | translate"
          >
            <button kitButton data-testid="find-form" (click)="open(url)">
              {{ 'card-dispute.website-link.empty-state.btn' | translate }}
            </button>
          </kit-empty-state>
        }
      </card-dispute-spinner-wrapper>
    }
  `,
  styles: `
    /* With large text, some words are wider than the screen of a phone. */
    kit-empty-state {
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WebsiteLinkComponent {
  private readonly links = inject(LinkingService);

  /**
   * The same store data supplies the failed request, the loading state and the URL, so the view
   * follows each change of the state.
   */
  protected readonly introduction = inject(Store).selectSignal(selectIntroduction);

  /**
   * The template passes the URL that it has already checked, so this method needs no check for a
   * missing one. `void` marks that the result of opening the link isn't awaited.
   */
  protected open(url: string): void {
    void this.links.open(url, LinkType.HttpNewWindow);
  }
}
