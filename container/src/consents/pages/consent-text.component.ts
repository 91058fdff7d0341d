/*
 * Turns the text into markup through two pipes, and catches clicks on the elements inside it to
 * open links through the linking service.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { LinkingService, MarkupPipe, UrlLinksPipe } from '@tx-q7700/corvelle-sdk';
import { type ClickedChild, ClickOnChildDirective } from '../../core';

/** Shows HTML that the bank has written. */
@Component({
  selector: 'tmq-consent-text',
  imports: [ClickOnChildDirective, MarkupPipe, UrlLinksPipe],
  template: `<div tmqClickOnChild [innerHTML]="html() | urlLinks: false | markup" (childClicked)="open($event)"></div>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsentTextComponent {
  private readonly linking = inject(LinkingService);

  readonly html = input.required<string>();

  /**
   * Clicks on elements without an address are ignored. The result of opening is not awaited.
   */
  protected open({ attributes: { href } }: ClickedChild): void {
    if (href) void this.linking.open(href);
  }
}
