import { ChangeDetectionStrategy, Component, inject, input, Pipe, type PipeTransform } from '@angular/core';
import { LinkingService, LinkType } from '@tx-q7700/corvelle-sdk';
import { KitEmptyState, KitIcon } from '@tx-q7700/kit';
import type { DestinationInformative } from '../gateway/models';
import { goToInitialDestination } from '../store/actions';
import { GenericErrorComponent } from './generic-error.component';

/** Shortens a web address: "mirenta.example/indsigelse". */
@Pipe({ name: 'bankDisputeUrl' })
class BankDisputeUrlPipe implements PipeTransform {
  transform(url: string): string {
    return url.replace(/^https?:\/\/(www\.)?/, '').replace(/\/?([?#].*)?$/, '');
  }
}

/** Shows the bank's message if the transaction can't be disputed. */
@Component({
  selector: 'card-dispute-informative-screen',
  imports: [BankDisputeUrlPipe, GenericErrorComponent, KitEmptyState, KitIcon],
  template: `
    @if (destinationInformative(); as informative) {
      <kit-empty-state
        class="kit-pre-line"
        size="page"
        [title]="informative.heading"
        [subtitle]="informative.subheading"
      >
        @if (informative.bankUrl; as url) {
          <a class="kit-link" data-testid="bank-url" [href]="url" (click)="open($event, url)">
            {{ url | bankDisputeUrl }} <kit-icon name="external-link" size="xs" />
          </a>
        }
      </kit-empty-state>
    } @else {
      <card-dispute-generic-error [request]="request" />
    }
  `,
  styles: `
    a {
      text-decoration: underline;
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InformativeScreenComponent {
  private readonly links = inject(LinkingService);

  protected readonly request = goToInitialDestination();

  readonly destinationInformative = input<DestinationInformative | null>();

  protected open(event: Event, url: string): void {
    event.preventDefault();
    void this.links.open(url, LinkType.HttpNewWindow);
  }
}
