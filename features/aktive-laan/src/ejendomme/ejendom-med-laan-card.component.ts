/*
 * Derives what a property's card shows from its one required input: the total debt, a row per
 * loan, and the loans that the total leaves out. The three are computed signals, so they follow a
 * new input without any manual refresh. Clicks take another path: the header flips `expanded`, and
 * a row opens the details modal for the loan at that index.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitCard, KitItem, KitLacking, Overlays } from '@tx-q7700/kit';
import type { EjendomMedLaan } from '../laan/ejendom-med-laan';
import { LayoutService } from '../laan/layout.service';
import { BeloebDTOFormatPipe } from '../laan/pipes';
import { VantorTelemetryService } from '../vantor-telemetry.service';
import { LaaneDetaljerModalComponent } from './laane-detaljer-modal.component';

/** Foldable card of a property with its loans. */
@Component({
  selector: 'app-ejendom-med-laan-card',
  imports: [BeloebDTOFormatPipe, KitCard, KitItem, KitLacking, TranslatePipe],
  templateUrl: './ejendom-med-laan-card.component.html',
  styles: `
    :host {
      display: block;
    }
    tbody tr {
      cursor: pointer;
    }
    /* With large text, the amounts wrap below the name. */
    .two-columns tr {
      display: flex;
      flex-wrap: wrap;
      gap: 0 12px;
      padding: 12px var(--kit-inset);
    }
    .two-columns thead tr {
      padding-block: 4px 8px;
    }
    .two-columns tbody tr {
      border-top: 1px solid var(--kit-line);
    }
    .two-columns tr > :is(th, td) {
      padding: 0;
      border: 0;
    }
    .two-columns .end {
      margin-inline-start: auto;
    }
    tbody tr:focus-visible {
      outline-offset: -4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EjendomMedLaanCardComponent {
  readonly ejendomMedLaan = input.required<EjendomMedLaan>();
  /** True if the page is too narrow for one column per figure. */
  readonly collapseColumns = input(false);

  private readonly overlays = inject(Overlays);
  private readonly telemetry = inject(VantorTelemetryService);
  private readonly translate = inject(TranslateService);

  protected readonly expanded = signal(false);
  /**
   * Needs no signal, because only `onClickRow` reads it and nothing is rendered from it.
   */
  private modalOpen = false;

  /**
   * Also undefined if no loan shows a debt, since `sumRestgaeld` needs exactly one currency among
   * the shown amounts.
   */
  protected readonly total = computed(() => this.ejendomMedLaan().sumRestgaeld());
  /**
   * Keeps the order of `laan`, so the index of a row is also the index of its loan, as
   * `onClickRow` needs.
   */
  protected readonly rows = computed(() =>
    this.ejendomMedLaan().laan.map((laan) => ({
      name: laan.laanenavn,
      number: laan['laane-nummer'],
      hovedstol: LayoutService.firstShownHovedstol(laan),
      restgaeld: LayoutService.firstShownRestgaeld(laan),
    })),
  );
  /** Names of the loans that are missing from the total, because their debt is unknown. */
  protected readonly lacking = computed((): readonly string[] => {
    // Without a total there is nothing that a loan could be missing from.
    if (!this.total()) return [];
    const anyLoan = this.translate.instant('aktive-laan.laane-detaljer.titel') as string;
    // The empty array drops a loan whose debt is known. A debt of 0 counts as known, because
    // `restgaeld` is an object. For example, loans A (with debt), B (without) and a nameless one
    // with number 12 (without) give ['B', '12'].
    return this.rows().flatMap(({ name, number, restgaeld }) => (restgaeld ? [] : (name ?? number ?? anyLoan)));
  });

  protected onCardHeaderClick(): void {
    this.expanded.update((expanded) => !expanded);
    // Reads the signal after the update, so the event names the new state.
    this.telemetry.logEvent(this.expanded() ? 'ejendom_card_opened' : 'ejendom_card_closed');
  }

  protected onClickRow(laanIndex: number): void {
    // Ignores further clicks until the open modal has closed, so that a double click neither
    // stacks two modals nor logs twice.
    if (this.modalOpen) return;
    this.telemetry.logEvent('laan_row_clicked');
    this.modalOpen = true;
    const modal = this.overlays.showModal({
      component: LaaneDetaljerModalComponent,
      componentProps: { ejendomMedLaan: this.ejendomMedLaan(), laanIndex },
      size: 'large',
    });
    // Allows the next click once the modal reports that it is closed.
    void modal.closed.then(() => (this.modalOpen = false));
  }
}
