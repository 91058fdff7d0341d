import { afterNextRender, ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonRadio, IonRadioGroup } from '@ionic/angular';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  groupName,
  InputElementInstance,
  type OptionModel,
  type PageElementContext,
  type PageElementModel,
} from '@tx-q7700/forms';
import { KitAvatar, KitCard, KitIcon, KitItem } from '@tx-q7700/kit';

/** All texts are translation keys. */
export interface CardRadioGroupModel extends PageElementModel {
  key: string;
  label?: string;
  options: readonly CardRadioOption[];
}

interface CardRadioOption extends OptionModel {
  detail?: string;
  /** The name of an icon. It is shown on the opposite side of the radio button. */
  image?: string;
  radioslot: 'start' | 'end';
}

/** The control contains the whole option, the form data only its value. */
export const cardRadioGroupInstance = ({ model, data, registry }: PageElementContext) =>
  new InputElementInstance<CardRadioOption | null>(model, data, registry, {
    importValue: (stored) => (model as CardRadioGroupModel).options.find(({ value }) => value === stored) ?? null,
    exportValue: (option) => option?.value ?? '',
  });

/** A group of radio buttons, each with details and an icon. */
@Component({
  selector: 'cx2-card-radio-group',
  imports: [IonRadio, IonRadioGroup, KitAvatar, KitCard, KitIcon, KitItem, ReactiveFormsModule, TranslatePipe],
  host: { class: 'kit-field' },
  template: `
    @if (model().label; as label) {
      <span class="label">{{ label | translate }}</span>
    }
    <kit-card>
      <ion-radio-group [attr.aria-label]="name()" [formControl]="instance().formControl">
        @for (option of model().options; track option.value) {
          <kit-item>
            @if (option.radioslot === 'start') {
              <ion-radio slot="start" [value]="option" />
            } @else if (option.image) {
              <kit-avatar slot="start" overlay><kit-icon [name]="option.image" /></kit-avatar>
            }
            <h3>{{ option.label | translate }}</h3>
            @if (option.detail) {
              <p>{{ option.detail | translate }}</p>
            }
            @if (option.radioslot === 'end') {
              <ion-radio slot="end" [value]="option" />
            } @else if (option.image) {
              <kit-avatar slot="end" overlay><kit-icon [name]="option.image" /></kit-avatar>
            }
          </kit-item>
        }
      </ion-radio-group>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardRadioGroupComponent {
  private readonly translate = inject(TranslateService);

  readonly model = input.required<CardRadioGroupModel>();
  readonly instance = input.required<InputElementInstance<CardRadioOption | null>>();
  protected readonly name = groupName(() => {
    const { label } = this.model();
    return label && (this.translate.instant(label) as string);
  });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // On a phone, a question that appears after an answer may be outside the visible part of the page.
    afterNextRender(() => {
      if (this.model().condition && !this.instance().formControl.value)
        host.scrollIntoView?.({ behavior: 'smooth', block: 'center' });
    });
  }
}
