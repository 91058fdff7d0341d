/*
 * Connects the list of home values to the store through ValuationsFacade. The streams of the
 * facade become signals for the template, and the two methods go the other way: one asks for the
 * list again, the other opens the modal to change a value. The class doesn't load anything when it
 * is created.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitFailed, KitIcon, KitPlaceholder, KitSectionHeader, Overlays } from '@tx-q7700/kit';
import { NumberDecimalSeparatorPipe } from '../base/number-decimal-separator.pipe';
import { AddHomeButtonComponent } from './add-home-button.component';
import type { HomeValuation } from './contract';
import { EstimatedEquityFieldComponent } from './estimated-equity-field.component';
import { ValuationsFacade } from './valuations.facade';
import { ValueAdjustmentComponent } from './value-adjustment.component';

/** The section of the overview with the value of each home. */
@Component({
  selector: 'qzl-valuations-section',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddHomeButtonComponent,
    EstimatedEquityFieldComponent,
    KitButton,
    KitCard,
    KitFailed,
    KitIcon,
    KitPlaceholder,
    KitSectionHeader,
    NumberDecimalSeparatorPipe,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './valuations-section.component.html',
  styleUrl: './valuations-section.component.css',
})
export class ValuationsSectionComponent {
  private readonly overlays = inject(Overlays);
  private readonly facade = inject(ValuationsFacade);

  protected readonly valuations = toSignal(this.facade.valuations$, { initialValue: [] });
  protected readonly isLoading = toSignal(this.facade.isLoading$);
  /**
   * Is also true before the first answer and after a first load that failed, so it has to be read
   * together with isLoading and hasError.
   */
  protected readonly isEmpty = toSignal(this.facade.isEmpty$);
  protected readonly hasError = toSignal(this.facade.hasError$);

  /**
   * The reducer keeps the old list during a new load, so homes that were already shown don't
   * disappear.
   */
  protected retry(): void {
    this.facade.loadValuations();
  }

  /**
   * The result of the modal isn't read here. A saved value reaches the list through the store,
   * which replaces all valuations after a successful save.
   */
  protected editHomeValue(home: HomeValuation): void {
    this.overlays.showModal({ component: ValueAdjustmentComponent, componentProps: { home } });
  }
}
