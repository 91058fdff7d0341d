/*
 * Offers a list item that opens the PIN drawer by way of the store. A click only dispatches an
 * action; a subscription made in the constructor picks it up, fetches the translated title and
 * opens the drawer. Opening it also starts the loading of the PIN, and closing it clears the store
 * again.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitItem, Overlays } from '@tx-q7700/kit';
import { filter, map, switchMap, take } from 'rxjs';
import { ShowPinActions } from './contract';
import { ShowPinModalComponent } from './show-pin-modal.component';

/** Opens the drawer that shows a card's PIN. */
@Component({
  selector: 'tmq-show-pin-button',
  imports: [KitItem, TranslatePipe],
  template: `
    <kit-item selectable disclosure="arrow-more" data-testid="show-pin" (click)="open()">
      <h3>{{ 'card-details.show-pin-button' | translate }}</h3>
      <p>{{ 'card-details.show-pin-description' | translate }}</p>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShowPinButtonComponent {
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);

  readonly cardId = input.required<string>();

  constructor() {
    // Read here because inject() works only while the component is being constructed; the filter
    // below uses the element later, for each action.
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const translate = inject(TranslateService);
    inject(Actions)
      .pipe(
        ofType(ShowPinActions.openShowPinModal),
        // Ignores the action on a page that is hidden behind another tab.
        filter(() => !host.closest('.ion-page-hidden')),
        switchMap(({ cardId }) =>
          translate.get('show-pin.modal-title').pipe(
            take(1),
            map((title: string) => ({ cardId, title })),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((componentProps) => this.showDrawer(componentProps));
  }

  protected open(): void {
    // The card's id travels in the action, and the subscription takes it from there rather than
    // from the input.
    this.store.dispatch(ShowPinActions.openShowPinModal({ cardId: this.cardId() }));
  }

  private showDrawer(componentProps: { cardId: string; title: string }): void {
    const drawer = this.overlays.showModal({ component: ShowPinModalComponent, componentProps, flavor: 'drawer' });
    // Removes the key and the encrypted PIN from the store however the drawer was closed, and
    // stops requests that are still running.
    void drawer.willClose.then(() => this.store.dispatch(ShowPinActions.clearOnClose()));
    this.store.dispatch(ShowPinActions.preparePin({ cardId: componentProps.cardId }));
  }
}
