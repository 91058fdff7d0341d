/*
 * Edits a draft of the taxpayer number and hands it back by closing the modal with it. The draft
 * is copied from the given country when the component starts, and the country itself isn't
 * changed; saving either closes with one kind of answer or stays open and marks the number as
 * missing.
 */
import { flagOf } from '@tx-q7700/corvelle-sdk';
import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonCheckbox } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitButton, KitFooter, KitFormField, KitInput, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { TaxCountry, TinAnswer } from '../contract';
import { countryNameKey } from '../elements/country-display';

/** Asks for the customer's taxpayer number in a country. */
@Component({
  selector: 'tmq-tin-drawer',
  imports: [FormsModule, IonCheckbox, KitAvatar, KitButton, KitFooter, KitFormField, KitInput, KitTitle, TranslatePipe],
  templateUrl: './tin-drawer.component.html',
  styles: `
    h3 {
      display: flex;
      align-items: center;
      gap: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TinDrawerComponent implements OnInit {
  private readonly modal = inject<ModalRef<TinAnswer>>(ModalRef);

  readonly taxCountry = input.required<TaxCountry>();
  readonly editMode = input.required<boolean>();

  protected readonly flag = computed(() => flagOf(this.taxCountry().countryCode));
  protected readonly nameKey = computed(() => countryNameKey(this.taxCountry()));
  protected readonly tin = signal('');
  protected readonly hasNone = signal(false);
  protected readonly isMissing = signal(false);

  /**
   * Required inputs have no value yet in the constructor, so the draft is filled here. The
   * defaults cover a country without an earlier answer.
   */
  ngOnInit(): void {
    const { tin = '', noTin = false } = this.taxCountry();
    this.tin.set(tin);
    this.hasNone.set(noTin);
  }

  protected save(): void {
    const tin = this.tin().trim();
    // hasNone wins over a typed number, so an answer carries noTin or tin, not both. A number of
    // only spaces is trimmed to nothing and counts as missing.
    if (this.hasNone()) void this.modal.close({ noTin: true });
    else if (tin) void this.modal.close({ tin });
    else this.isMissing.set(true);
  }
}
