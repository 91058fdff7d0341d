/*
 * Shows the variants of a modal for trying them out. Each button passes one config unchanged to
 * `showModal`; the two content components then close their own modal through the injected
 * `ModalRef`. The results are not used here. One extra button shows how a caller adds a question
 * before closing.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { KitButton, KitCard, KitItem } from '../display';
import { KitFooter } from '../page/footer';
import { KitTitle } from '../page/title';
import type { ModalConfig } from './configs';
import { ModalRef } from './modal-ref';
import { Overlays } from './overlays';

export const title = 'Modal, drawer, compact';

/**
 * Content with a result: a click on a row closes the modal with that whole account object, while
 * the footer's button closes it without a result, so that the caller gets undefined.
 */
@Component({
  selector: 'kit-accounts-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, KitFooter, KitItem, KitButton, KitTitle],
  template: `
    <kit-title>Vælg konto</kit-title>
    <kit-card>
      @for (account of accounts().slice(0, count()); track account.name) {
        <kit-item selectable (click)="modal.close(account)">
          <h3>{{ account.name }}</h3>
          <p>{{ account.number }}</p>
          <span slot="end" class="kit-amount">{{ account.balance }}</span>
        </kit-item>
      }
    </kit-card>
    @if (hasFooter()) {
      <kit-footer><button kitButton size="lg" (click)="modal.close()">Færdig</button></kit-footer>
    }
  `,
})
class Accounts {
  /**
   * This and `hasFooter` are filled from `componentProps` by name, so a renamed input must be
   * renamed in the examples, too.
   */
  readonly count = input(3);
  readonly hasFooter = input(false);
  /**
   * Injected without `optional`, so this component can be created only inside a modal.
   */
  protected readonly modal = inject(ModalRef);
  /**
   * Builds new objects on each call; the template tracks rows by name, so the names must stay
   * unique. The first three are fixed, then index 3 gives "Opsparing 1" and index 19 "Opsparing
   * 17". The account numbers end in 678 to 830 and so keep the same length. A `count` above 20
   * shows no more rows.
   */
  protected readonly accounts = () =>
    Array.from({ length: 20 }, (_, index) => ({
      name: ['Lønkonto', 'Budgetkonto', 'Husholdning'][index] ?? `Opsparing ${index - 2}`,
      number: `4821 0012 345 ${678 + 8 * index}`,
      balance: ['18.642,75', '12.480,00', '6.215,40'][index] ?? '1.000,00',
    }));
}

/**
 * Content without inputs and without a title of its own; a title in the header comes from the
 * example's config.
 */
@Component({
  selector: 'kit-notice-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton],
  template: `
    <p>Vi har fornyet dit kort. Det nye ligger i postkassen om 3 til 5 dage.</p>
    <button kitButton attentionLevel="2" expand style="margin-top: 24px" (click)="modal.close()">
      Det er forstået
    </button>
  `,
})
class Notice {
  protected readonly modal = inject(ModalRef);
}

@Component({
  selector: 'kit-modal-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton],
  template: `
    @for (example of examples; track example.name) {
      <button kitButton attentionLevel="2" (click)="overlays.showModal(example.config)">{{ example.name }}</button>
    }
    <button kitButton attentionLevel="2" (click)="openGuarded()">Spørger før den lukker</button>
  `,
})
export default class ModalGallery {
  protected readonly overlays = inject(Overlays);
  /**
   * Options that an example leaves out get the frame's defaults: the first one is a medium modal,
   * "Skuffe" a medium drawer. `componentProps` may only name inputs of the component beside it if
   * they are to have an effect in the frame.
   */
  protected readonly examples: { name: string; config: ModalConfig }[] = [
    { name: 'Modal', config: { component: Accounts, componentProps: { hasFooter: true } } },
    { name: 'Modal, lille', config: { component: Accounts, size: 'small' } },
    { name: 'Modal, stor', config: { component: Accounts, size: 'large' } },
    {
      name: 'Modal, fuld højde',
      config: { component: Accounts, size: 'full-height', componentProps: { count: 20, hasFooter: true } },
    },
    {
      name: 'Stor overskrift, der ruller op',
      config: { component: Accounts, size: 'large', collapseTitle: true, componentProps: { count: 20 } },
    },
    { name: 'Skuffe', config: { component: Accounts, flavor: 'drawer' } },
    {
      name: 'Skuffe, lang',
      config: { component: Accounts, flavor: 'drawer', componentProps: { count: 20, hasFooter: true } },
    },
    {
      name: 'Skuffe over en side i brug',
      config: { component: Notice, flavor: 'drawer', interactWithBackground: true },
    },
    {
      name: 'Skuffe, mørk',
      config: { component: Notice, title: 'Nyt kort', flavor: 'drawer', cssClass: 'modal-dark-mode' },
    },
    { name: 'Kompakt', config: { component: Notice, flavor: 'compact' } },
    { name: 'Kompakt med overskrift', config: { component: Notice, flavor: 'compact', title: 'Nyt kort' } },
  ];

  /**
   * The guard can be set after opening, because it is read only when the customer tries to close
   * the modal. "Kassér" then closes it and "Bliv her" keeps it open. Choosing an account calls
   * `close` and therefore doesn't ask.
   */
  protected openGuarded(): void {
    this.overlays.showModal({ component: Accounts }).canDismiss = () => ({
      title: 'Kassér ændringerne?',
      okBtn: { text: 'Kassér', isDestructive: true },
      cancelBtn: 'Bliv her',
    });
  }
}
