/*
 * Shows three sample pages in a grid of boxes with a fixed height: a main page with an action
 * button and tabs, a subpage that can be pulled down and has a footer, and a step with its own
 * toolbar title. The component holds only sample data and a counter. Pulling down the second page
 * calls `refresh`, which raises the counter after a delay and then lets the page hide its spinner.
 */
import { afterNextRender, ChangeDetectionStrategy, Component, ElementRef, inject, signal } from '@angular/core';
import { KitButton } from '../display';
import { KitIcon } from '../icons';
import { KitFooter } from './footer';
import { KitPage, type RefreshEvent } from './page';
import { KitSegments } from './segments';
import { KitTitle } from './title';

export const title = 'Page, title, footer';

@Component({
  selector: 'kit-page-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitFooter, KitIcon, KitPage, KitSegments, KitTitle],
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 20rem), 1fr));
      gap: 24px;
    }
    section {
      position: relative;
      overflow: clip;
      height: 30rem;
      border-radius: var(--kit-radius-surface);
    }
  `,
  template: `
    <section aria-label="Forside">
      <kit-page title="Beskeder">
        <button slot="actions" kitButton iconOnly class="plain" aria-label="Søg">
          <kit-icon name="search" />
        </button>
        <kit-segments slot="sticky" look="tabs" [items]="tabs" />
        @for (text of texts; track $index) {
          <p>{{ text }}</p>
        }
      </kit-page>
    </section>
    <section aria-label="Underside">
      <kit-page title="Betal en regning" defaultBackHref="/" (refresh)="refresh($event)">
        <p>Træk ned for at hente igen. Hentet {{ refreshed() }} gange.</p>
        @for (text of texts; track $index) {
          <p>{{ text }}</p>
        }
        <kit-footer>
          <span>I alt 1.248,50 kr.</span>
          <button kitButton>Fortsæt</button>
        </kit-footer>
      </kit-page>
    </section>
    <section aria-label="Fast titel">
      <kit-page toolbarTitle="Trin 2 af 4" defaultBackHref="/">
        <kit-title>Hvor længe skal du bruge pengene?</kit-title>
        <p>Svaret kan du ændre senere.</p>
        <kit-footer><button kitButton>Fortsæt</button></kit-footer>
      </kit-page>
    </section>
  `,
})
export default class PageGallery {
  protected readonly tabs = [
    { id: 'all', text: 'Alle' },
    { id: 'chats', text: 'Samtaler', badge: '' },
    { id: 'documents', text: 'Dokumenter' },
  ];
  /**
   * All twelve texts are the same, so the template tracks them by `$index`; tracked by their text
   * they would be duplicate keys.
   */
  protected readonly texts = Array.from(
    { length: 12 },
    () => 'Her står sidens indhold. Det ruller under værktøjslinjen og frem over foden.',
  );
  /**
   * A signal, because it changes in a timer: setting it is what makes this `OnPush` view render
   * again.
   */
  protected readonly refreshed = signal(0);

  constructor() {
    // Read here because `inject` works only during construction, not in the callback that runs
    // after rendering.
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // These pages are shown inside another one, so their content must not have the role "main", too.
    afterNextRender(() => {
      // The promise resolves once Ionic has set up the element. Removed earlier, the role could be
      // added again by the first render of `ion-content`.
      for (const content of host.querySelectorAll('ion-content'))
        void content.getScrollElement().then(() => content.removeAttribute('role'));
    });
  }

  protected refresh(event: RefreshEvent): void {
    // The delay keeps the spinner visible for a moment. It stays until `complete` is called, so
    // the counter is raised first: after two pulls the text says 2 when the second spinner goes
    // away.
    setTimeout(() => {
      this.refreshed.update((count) => count + 1);
      event.complete();
    }, 800);
  }
}
