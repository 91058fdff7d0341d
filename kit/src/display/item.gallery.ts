/*
 * Shows rows and section headers in three sections: a list of rows in their different states, rows
 * that hold a choice, and special cases such as sliding, wrapped and very long ones. It is all
 * fixed markup: the class keeps no state, and the toggle, the checkbox and the radio group look
 * after their own values. The parts of a row are told apart by `slot`, with 'start', 'end' and
 * 'outside' for what goes around the text, which has none. `WrappedRow` is used twice in
 * succession, so that rows can also be seen as neighbours when another element lies between them
 * and the card.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import {
  IonCheckbox,
  IonItemOption,
  IonItemOptions,
  IonItemSliding,
  IonRadio,
  IonRadioGroup,
  IonToggle,
} from '@ionic/angular';
import { KitIcon } from '../icons';
import { KitAvatar } from './avatar';
import { KitBadge } from './badge';
import { KitButton } from './button';
import { KitCard } from './card';
import { KitFlag } from './flag';
import { KitItem } from './item';
import { KitSectionHeader } from './section-header';

/**
 * Names both components, as the page has section headers above the cards and, in the first
 * section, inside a card as well.
 */
export const title = 'Item, section header';

/** Features may put rows into their own components. */
@Component({
  selector: 'kit-wrapped-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitItem],
  template: `<kit-item selectable disclosure="arrow-more"><h3>I sit eget element</h3></kit-item>`,
})
class WrappedRow {}

/**
 * The column is `minmax(0, 1fr)` because a plain `1fr` can't get narrower than its content: the
 * long `kit-ellipsis` line could then widen the section instead of being cut off. The radio group
 * starts with 'due', which has to equal the `value` of one of its radios for that one to be
 * chosen. The button with the trash icon stops its click from bubbling up to the selectable row
 * around it. The badge in the 'outside' slot is an empty dot, so `role` and `aria-label` are all
 * that tells a screen reader about the unread message.
 */
@Component({
  selector: 'kit-item-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IonCheckbox,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    IonRadio,
    IonRadioGroup,
    IonToggle,
    KitAvatar,
    KitBadge,
    KitButton,
    KitCard,
    KitFlag,
    KitIcon,
    KitItem,
    KitSectionHeader,
    WrappedRow,
  ],
  styles: `
    section {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 4px;
    }
  `,
  template: `
    <div class="kit-columns">
      <section>
        <kit-section-header title="Rækker" />
        <kit-card>
          <kit-section-header slot="header" title="Faste modtagere" themeColor="primary" />
          <kit-item selectable disclosure="arrow-more">
            <kit-avatar slot="start" text="JB" />
            <h3>Jonas Bering</h3>
            <p>4821 0098 112 405</p>
          </kit-item>
          <kit-item selectable class="is-hover">
            <kit-avatar slot="start"><kit-icon name="home" /></kit-avatar>
            <h3>Under markør</h3>
            <p>Bolig</p>
            <span slot="end" class="kit-amount">−7.850,00</span>
          </kit-item>
          <kit-item selectable class="is-active">
            <kit-avatar slot="start"><kit-icon name="salary" /></kit-avatar>
            <h3>Trykket</h3>
            <p>Dagligvarer</p>
            <span slot="end" class="kit-amount">−238,45</span>
          </kit-item>
          <kit-item selectable class="is-focus">
            <kit-avatar slot="start"><kit-icon name="globe-transfer" /></kit-avatar>
            <h3>Fokus</h3>
            <p>Transport</p>
            <span slot="end" class="kit-amount">−420,00</span>
          </kit-item>
          <kit-item selectable selected>
            <kit-avatar slot="start" themeColor="primary"><kit-icon name="checkmark-selected" /></kit-avatar>
            <h3>Valgt</h3>
            <p>Lønkonto</p>
            <span slot="end" class="kit-amount">18.642,75</span>
          </kit-item>
          <kit-item selectable disabled>
            <kit-avatar slot="start"><kit-icon name="pension" /></kit-avatar>
            <h3>Slået fra</h3>
            <p>Pension</p>
            <span slot="end" class="kit-amount">410.220,00</span>
          </kit-item>
          <footer slot="footer"><button kitButton attentionLevel="4" expand>Vis alle 14</button></footer>
        </kit-card>
      </section>
      <section>
        <kit-section-header title="Med valg" subtitle="Et tryk hvor som helst virker">
          <button slot="end" kitButton attentionLevel="4" size="sm">Nulstil</button>
        </kit-section-header>
        <kit-card>
          <kit-item>
            <h3>Besked, når løn går ind</h3>
            <ion-toggle slot="end" checked />
          </kit-item>
          <kit-item>
            <ion-checkbox slot="start" />
            <h3>Fælles konto</h3>
            <p>Begge kan hæve</p>
          </kit-item>
          <ion-radio-group value="due" aria-label="Betal">
            <kit-item>
              <ion-radio slot="start" value="due" />
              <h3>Betal på forfaldsdagen</h3>
            </kit-item>
            <kit-item>
              <ion-radio slot="start" value="today" />
              <h3>Betal i dag</h3>
            </kit-item>
          </ion-radio-group>
        </kit-card>
      </section>
      <section>
        <kit-section-header title="Mere">
          <kit-flag slot="end" themeColor="primary">Ny</kit-flag>
        </kit-section-header>
        <kit-card>
          <kit-item selectable>
            <kit-badge slot="outside" themeColor="primary" role="img" aria-label="Ulæst" />
            <kit-avatar slot="start" text="ML" themeColor="primary" />
            <h3 class="kit-bold">Mette Lindvig</h3>
            <p class="kit-ellipsis">Her er låneaftalen. Læs især side 2, hvor renten står.</p>
            <span slot="end" class="kit-text-sml">10.42</span>
          </kit-item>
          <kit-item selectable>
            <h3>Med egen knap, der ikke trykker på rækken</h3>
            <button slot="end" kitButton iconOnly class="plain" aria-label="Slet" (click)="$event.stopPropagation()">
              <kit-icon name="trash" />
            </button>
          </kit-item>
          <ion-item-sliding>
            <kit-item selectable>
              <h3>Træk til venstre</h3>
              <div slot="end">
                <span class="kit-amount">−1.248,50</span>
                <p>Budgetkonto</p>
              </div>
            </kit-item>
            <ion-item-options>
              <ion-item-option>Udskyd</ion-item-option>
              <ion-item-option class="danger">Slet</ion-item-option>
            </ion-item-options>
          </ion-item-sliding>
          <kit-wrapped-row />
          <kit-wrapped-row />
          <kit-item size="sm" selectable><h3>Lille</h3></kit-item>
          <kit-item>
            <h3>En modtager med et meget langt navn, som brydes over flere linjer</h3>
            <p>Beløbet brydes aldrig</p>
            <span slot="end" class="kit-amount">−1.204.318,00</span>
          </kit-item>
        </kit-card>
      </section>
    </div>
  `,
})
export default class ItemGallery {}
