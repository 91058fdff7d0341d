/*
 * Shows Ionic's form controls, popover, spinner and tab bar next to each other in fixed states,
 * such as checked, disabled, focused and invalid. The component has no fields or methods: its
 * template sets the starting values, and later changes stay within the Ionic elements. The
 * component is the default export and its heading a named one, so a module that imports this one
 * can take both without knowing the class name.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import {
  IonCheckbox,
  IonItem,
  IonLabel,
  IonPopover,
  IonRadio,
  IonRadioGroup,
  IonRange,
  IonSelect,
  IonSelectOption,
  IonSpinner,
  IonTabBar,
  IonTabButton,
  IonToggle,
} from '@ionic/angular';
import { KitIcon } from '../icons';

/**
 * A separate export can be read without creating the component.
 */
export const title = "Ionic's own elements";

/**
 * The class ion-focused, and ion-invalid together with ion-touched, give the looks of focus and of
 * an error without focus or validation. Controls without visible text need their aria-label, as
 * screen readers have no other name for them. The popover finds its button by the id
 * "gallery-popover", so trigger and id must stay equal and the id unique in the page. The first
 * range runs from 1 to 30. The second keeps Ionic's default of 0 to 100, so 40 lies at two fifths.
 * No ion-tabs surrounds the tab bar, so selectedTab has to name the marked button, here "home".
 */
@Component({
  selector: 'kit-ionic-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IonCheckbox,
    IonItem,
    IonLabel,
    IonPopover,
    IonRadio,
    IonRadioGroup,
    IonRange,
    IonSelect,
    IonSelectOption,
    IonSpinner,
    IonTabBar,
    IonTabButton,
    IonToggle,
    KitIcon,
  ],
  template: `
    <div class="kit-columns">
      <div class="kit-card padding">
        <div class="kit-line">
          <ion-checkbox aria-label="Fra" />
          <ion-checkbox aria-label="Til" checked />
          <ion-checkbox aria-label="Fokus" checked class="ion-focused" />
          <ion-checkbox aria-label="Slået fra" disabled />
          <ion-checkbox aria-label="Til og slået fra" checked disabled />
          <ion-checkbox aria-label="Fejl" class="ion-invalid ion-touched" />
          <ion-checkbox aria-label="Delvis" indeterminate />
        </div>
        <ion-radio-group value="on" aria-label="Valg">
          <div class="kit-line">
            <ion-radio aria-label="Fra" value="off" />
            <ion-radio aria-label="Til" value="on" />
            <ion-radio aria-label="Slået fra" value="other" disabled />
          </div>
        </ion-radio-group>
        <div class="kit-line">
          <ion-toggle aria-label="Fra" />
          <ion-toggle aria-label="Til" checked />
          <ion-toggle aria-label="Fokus" checked class="ion-focused" />
          <ion-toggle aria-label="Slået fra" disabled />
          <ion-toggle aria-label="Til og slået fra" checked disabled />
        </div>
      </div>
      <div class="kit-card padding">
        <ion-checkbox labelPlacement="end" justify="start" checked>Gem som fast modtager</ion-checkbox>
        <ion-radio-group value="due" aria-label="Betal">
          <ion-radio labelPlacement="end" justify="start" value="due">
            Betal på forfaldsdagen, også når den falder i en weekend
          </ion-radio>
          <ion-radio labelPlacement="end" justify="start" value="today">Betal i dag</ion-radio>
        </ion-radio-group>
        <ion-toggle justify="space-between" checked>Besked, når løn går ind</ion-toggle>
        <ion-range aria-label="Løbetid" [min]="1" [max]="30" [value]="12" />
        <ion-range aria-label="Slået fra" disabled [value]="40" />
      </div>
      <div class="kit-card padding">
        <ion-select aria-label="Konto" interface="popover" fill="solid" value="1">
          <ion-select-option value="1">Lønkonto</ion-select-option>
          <ion-select-option value="2">Budgetkonto</ion-select-option>
          <ion-select-option value="3">Husholdning</ion-select-option>
        </ion-select>
        <button class="kit-button level-3" id="gallery-popover">Åbn</button>
        <ion-popover trigger="gallery-popover">
          <ng-template>
            <ion-item button detail="false"><ion-label>Omdøb kontoen</ion-label></ion-item>
            <ion-item button detail="false"><ion-label>Hent kontoudtog</ion-label></ion-item>
          </ng-template>
        </ion-popover>
        <ion-spinner aria-label="Henter" />
      </div>
      <ion-tab-bar selectedTab="home">
        <ion-tab-button tab="home"><kit-icon name="home" /><ion-label>Overblik</ion-label></ion-tab-button>
        <ion-tab-button tab="pay"><kit-icon name="swap" /><ion-label>Betalinger</ion-label></ion-tab-button>
        <ion-tab-button tab="messages">
          <kit-icon name="chat" /><ion-label>Beskeder</ion-label><span class="kit-badge">2</span>
        </ion-tab-button>
        <ion-tab-button tab="more"><kit-icon name="more" /><ion-label>Mere</ion-label></ion-tab-button>
      </ion-tab-bar>
    </div>
  `,
})
export default class IonicGallery {}
