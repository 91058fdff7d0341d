/*
 * Turns the chosen subject into an address of the booking service and passes it on to the web view
 * page. The address comes from the bank's settings, and the page receives it as a query parameter
 * together with a translated title. The modal closes before the navigation is dispatched.
 */
import { ChangeDetectionStrategy, Component, DOCUMENT, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitCard, KitItem, KitTitle, ModalRef } from '@tx-q7700/kit';
import { RoutingFallbackService } from '../../core';
import { ENVIRONMENT, Go } from '../../core/contract';

/** Asks for the subject of the meeting, and opens the booking service. */
@Component({
  selector: 'tmq-book-meeting-intro',
  imports: [KitCard, KitItem, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'bookMeeting.bookMeeting.title' | translate }}</kit-title>
    <kit-card>
      @for (subject of subjects; track subject.id) {
        <kit-item selectable disclosure="arrow-more" (click)="book(subject.id)">
          {{ subject.text | translate }}
        </kit-item>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookMeetingIntroComponent {
  private readonly bank = inject(ENVIRONMENT).bank;
  private readonly basePath = inject(RoutingFallbackService).fallbackBase;
  private readonly document = inject(DOCUMENT);
  private readonly modal = inject(ModalRef);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  /**
   * The id goes into the address, the text is a translation key.
   */
  protected readonly subjects = [
    { id: 'housing', text: 'bookMeeting.bookMeeting.book.housing' },
    { id: 'investment', text: 'bookMeeting.bookMeeting.book.investment' },
    { id: 'pension', text: 'bookMeeting.bookMeeting.book.pension' },
    { id: 'other', text: 'bookMeeting.bookMeeting.book.other' },
  ];

  protected async book(subject: string): Promise<void> {
    // The base only matters if the configured address is relative.
    const bookUrl = new URL(this.bank.bookMeetingUrl, this.document.baseURI);
    // Replaces a subject that is already there and keeps other parameters: choosing a pension
    // meeting gives subject=pension.
    bookUrl.searchParams.set('subject', subject);
    const title = this.translate.instant('bookMeeting.pageTitle') as string;
    // If closing fails, the web view page is not opened.
    await this.modal.close();
    this.store.dispatch(
      Go.withUrl(`${this.basePath}/book-meeting/webview`, { queryParams: { bookUrl: bookUrl.href, title } }),
    );
  }
}
