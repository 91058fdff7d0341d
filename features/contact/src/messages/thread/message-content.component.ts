/*
 * Shows the content of a message and turns an embedded `bolig-calc` element into a real button. On
 * init the element is taken out of the markup and its data attributes become the action; the
 * template then shows the remaining markup instead of the original content. Clicks on links are
 * caught on the host, since the markup is inserted as HTML and can't have Angular listeners. For
 * the same reason the styles aren't encapsulated: inserted elements would not match scoped ones.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  ApiAcquisitionService,
  isNotLoaded,
  LinkingService,
  MarkupPipe,
  PressService,
  UrlLinksPipe,
} from '@tx-q7700/corvelle-sdk';
import { MORTGAGE_CALCULATION_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitButton, Overlays } from '@tx-q7700/kit';

interface ActionButton {
  readonly text: string;
  readonly modalID: string;
  readonly modalProps: string;
}

/** The text of a message with its links, and a button for a calculation that the adviser has shared. */
@Component({
  selector: 'contact-message-content',
  imports: [KitButton, MarkupPipe, UrlLinksPipe],
  host: { '(click)': 'open($event)' },
  template: `
    <div class="contact-message-body" [innerHTML]="bodyWithoutAction() ?? (content() | urlLinks) | markup"></div>
    @if (action(); as action) {
      <div class="contact-message-action">
        <button
          kitButton
          expand
          size="lg"
          attentionLevel="3"
          data-testid="message-action"
          [class.is-busy]="isOpening()"
          (click)="showCalculation(action)"
        >
          {{ action.text }}
        </button>
      </div>
    }
  `,
  styles: `
    contact-message-content {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 24px;
      padding: 16px var(--kit-inset);
    }
    .contact-message-body {
      overflow-wrap: anywhere;
      white-space: pre-wrap;
    }
    .contact-message-body img {
      max-width: 100%;
    }
    .contact-message-action {
      justify-self: center;
      width: 320px;
      max-width: 100%;
    }
  `,
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageContentComponent implements OnInit {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly linking = inject(LinkingService);
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly translate = inject(TranslateService);

  readonly content = input('');

  protected readonly action = signal<ActionButton | undefined>(undefined);
  /** The message without the element that defines the button; undefined if there is none. */
  protected readonly bodyWithoutAction = signal<string | undefined>(undefined);
  /**
   * True while the calculation is being fetched and opened, not for as long as its modal is shown.
   */
  protected readonly isOpening = signal(false);

  ngOnInit(): void {
    // A cheap test that spares most plain messages the parsing; they keep `bodyWithoutAction`
    // undefined and go through `urlLinks` in the template.
    if (!this.content().includes('data-modal-id')) return;
    // Parsing gives a separate document, so removing the element below doesn't touch the page.
    const { body } = new DOMParser().parseFromString(this.content(), 'text/html');
    const element = body.querySelector<HTMLElement>('[data-modal-id="bolig-calc"]');
    if (!element) return;
    // `dataset` turns `data-button-text` into `buttonText`. An element with
    // `data-modal-props="calculation-1"` thus gives `modalProps` the value `calculation-1`.
    const { buttonText = '', modalId = '', modalProps = '' } = element.dataset;
    this.action.set({ text: buttonText, modalID: modalId, modalProps });
    element.remove();
    // Read after the removal, or the element would remain in the text beside the button. Just the
    // first match is removed.
    this.bodyWithoutAction.set(body.innerHTML.trim());
  }

  /** Opens the links of a message with `LinkingService`, outside the app. */
  protected open(event: Event): void {
    // The click may land on an element inside the link, such as an image or bold text, so the
    // search goes upwards from the target.
    const link = (event.target as Element).closest('a');
    if (!link) return;
    event.preventDefault();
    // Only links for the web, mail and phone can be opened. Ignore the error for any other link.
    if (link.href) this.linking.open(link.href).catch(() => undefined);
  }

  protected async showCalculation({ modalProps }: ActionButton): Promise<void> {
    // The busy state is just a class on the button, which can still be pressed, so this check
    // stops a second opening.
    if (this.isOpening()) return;
    this.isOpening.set(true);
    try {
      // Without an API the optional call below does nothing, and no error is shown.
      const api = await this.presses.unlessCustomerLeft(this.apis.getApi(MORTGAGE_CALCULATION_API));
      api?.showSharedCalculationModal(modalProps).subscribe({ error: () => this.showError() });
    } catch (error) {
      // This kind of error is passed on without a toast. `finally` still runs, so the button can
      // be used again. Errors that the observable emits later don't reach this `catch`, which is
      // why `subscribe` has its own handler.
      if (isNotLoaded(error)) throw error;
      this.showError();
    } finally {
      this.isOpening.set(false);
    }
  }

  private showError(): void {
    const message = this.translate.instant('inbox.correspondences.error.toast') as string;
    this.overlays.showToast({ message, messageType: 'warning' });
  }
}
