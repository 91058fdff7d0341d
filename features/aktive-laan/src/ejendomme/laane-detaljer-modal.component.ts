/*
 * Shows one loan, picked by index from its property, as a list of labelled figures. `allRows`
 * formats a candidate row for every possible figure, and `rows` keeps those whose column
 * `LayoutService` shows for this loan. The cash and bond variants of a figure are both candidates,
 * but at most one passes. Everything is computed from the two inputs, so there is no state to keep
 * in step.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, LOCALE_ID } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FormatNumberService, writeDate } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem, KitTitle } from '@tx-q7700/kit';
import type { EjendomMedLaan } from '../laan/ejendom-med-laan';
import { LayoutColumn, LayoutService } from '../laan/layout.service';
import { AarMaanedTekstTranslatePipe, BeloebDTOFormatPipe } from '../laan/pipes';

/**
 * One line of the modal, with its texts ready to show except for the label, which the template
 * translates.
 */
interface DetailRow {
  /**
   * Decides if the row is shown and is also the `track` key of the template's loop, so no two rows
   * may share a column.
   */
  readonly column: LayoutColumn;
  /**
   * A translation key. It is not unique: both principal rows use 'aktive-laan.hovedstol'.
   */
  readonly label: string;
  /** Shown below the label. */
  readonly dates?: string;
  /** Shows the dates beside the label if there is space. */
  readonly isOnOneLine?: boolean;
  /**
   * May be empty: a row is chosen by its column, so most rows stay even if the loan lacks the
   * figure.
   */
  readonly value: string;
}

const datoFormat = 'dd.MM.yyyy';
/**
 * Unlike a truthiness test, this accepts 0, so an interest rate of 0 is still printed.
 */
const isPresent = <T>(value: T | null | undefined): value is T => value !== undefined && value !== null;

/** Modal with the details of a loan. Which details are shown depends on the type of the loan. */
@Component({
  selector: 'app-laane-detaljer-modal',
  imports: [KitCard, KitItem, KitTitle, TranslatePipe],
  providers: [AarMaanedTekstTranslatePipe, BeloebDTOFormatPipe],
  template: `
    <kit-title>{{ 'aktive-laan.laane-detaljer.titel' | translate }}</kit-title>
    <div class="kit-stack">
      <div>
        <h2>{{ laan().laanenavn }}</h2>
        @if (shows(LayoutColumn.REALKREDIT_LAAN)) {
          <p class="kit-muted">{{ 'aktive-laan.laane-nummer-lang' | translate }} {{ laan()['laane-nummer'] }}</p>
        }
      </div>
      <kit-card>
        @for (row of rows(); track row.column) {
          <kit-item size="sm">
            <h3>
              {{ row.label | translate }}
              @if (row.isOnOneLine) {
                <wbr /><small>{{ row.dates }}</small>
              }
            </h3>
            @if (row.dates && !row.isOnOneLine) {
              <p>{{ row.dates }}</p>
            }
            <span slot="end" class="kit-amount">{{ row.value }}</span>
          </kit-item>
        }
      </kit-card>
      @if (shows(LayoutColumn.YDERLIGERE_OPLYSNINGER)) {
        <p class="kit-muted">{{ 'aktive-laan.yderligere-oplysninger-tekst' | translate }}</p>
      }
    </div>
  `,
  styles: `
    .kit-amount {
      white-space: normal;
    }
    small {
      display: inline-block;
      color: var(--kit-text-color-semi-dark);
      font-size: var(--kit-font-size-sm);
      font-weight: var(--kit-font-weight-regular);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LaaneDetaljerModalComponent {
  readonly ejendomMedLaan = input.required<EjendomMedLaan>();
  /**
   * Position in `ejendomMedLaan().laan`, so the caller must count in that same order.
   */
  readonly laanIndex = input.required<number>();

  /**
   * Pipes called from code must be in the component's `providers`; `imports` serves only the
   * template.
   */
  private readonly amounts = inject(BeloebDTOFormatPipe);
  private readonly locale = inject(LOCALE_ID);
  private readonly numbers = inject(FormatNumberService);
  private readonly terms = inject(AarMaanedTekstTranslatePipe);
  private readonly translate = inject(TranslateService);

  /**
   * Templates can reach only members of the component, so the enum is exposed as one.
   */
  protected readonly LayoutColumn = LayoutColumn;
  /**
   * If no loan has this index, the empty object has no layout id, so `shows` is false for every
   * column and the card has no rows.
   */
  protected readonly laan = computed(() => this.ejendomMedLaan().laan[this.laanIndex()] ?? {});
  /**
   * Take a loan with layout '1' whose only paired figures are a cash debt and a coupon rate. It
   * keeps KONTANT_RESTGAELD and KUPON_RENTE. Its principal is given in neither form, so the cash
   * debt tips the choice to KONTANT_HOVEDSTOL.
   */
  protected readonly rows = computed(() => this.allRows().filter(({ column }) => this.shows(column)));

  /**
   * The template also calls this for two columns that have no row: the loan number and the closing
   * note.
   */
  protected shows(column: LayoutColumn): boolean {
    return LayoutService.shows(this.laan(), column);
  }

  private allRows(): DetailRow[] {
    const laan = this.laan();
    const debtDay = this.per(laan['restgaeld-dato']);
    // Two dates are joined by a dash, a single one stands alone, and none gives an empty string.
    // Filtering comes first, so a missing date leaves no stray dash.
    const interestPeriod = [laan['rente-laan-sats-fra-dato'], laan['rente-laan-sats-til-dato']]
      .filter(isPresent)
      .map((day) => this.date(day))
      .join(' - ');
    // The order here is the order on screen, as filtering keeps it.
    return [
      {
        column: LayoutColumn.KONTANT_HOVEDSTOL,
        label: 'aktive-laan.hovedstol',
        value: this.amounts.transform(laan['kontant-hovedstol']),
      },
      {
        column: LayoutColumn.OBLIGATION_HOVEDSTOL,
        label: 'aktive-laan.hovedstol',
        value: this.amounts.transform(laan['obligations-hovedstol']),
      },
      {
        column: LayoutColumn.KONTANT_RESTGAELD,
        label: 'aktive-laan.restgaeld',
        dates: debtDay,
        value: this.amounts.transform(laan['kontant-restgaeld']),
      },
      {
        column: LayoutColumn.OBLIGATION_RESTGAELD,
        label: 'aktive-laan.obligation-restgaeld-kort',
        dates: debtDay,
        value: this.amounts.transform(laan['obligations-restgaeld']),
      },
      {
        column: LayoutColumn.RESTLOEBETID,
        label: 'aktive-laan.restloebetid',
        value: this.terms.transform(laan['restloebetid-tekst']),
      },
      {
        column: LayoutColumn.YDELSE_PR,
        label: 'aktive-laan.ydelse',
        dates: this.per(laan['forfalds-dato']),
        value: this.amounts.transform(laan.ydelse),
      },
      {
        column: LayoutColumn.RENTESATS,
        label: 'aktive-laan.rentesats',
        dates: interestPeriod,
        value: this.percent(laan['kontant-rente-laan-sats'], '1.4'),
      },
      {
        column: LayoutColumn.KUPON_RENTE,
        label: 'aktive-laan.rentesats',
        dates: interestPeriod,
        isOnOneLine: true,
        value: this.percent(laan['kupon-rente']),
      },
      {
        column: LayoutColumn.AARLIG_BIDRAGSSATS,
        label: 'aktive-laan.aarlig-bidragssats',
        value: this.percent(laan['bidrag-sats']),
      },
      {
        column: LayoutColumn.NAESTE_REFINANSIERING,
        label: 'aktive-laan.naeste-refinansiering',
        value: this.date(laan['naeste-refinansiering-dato']),
      },
      {
        column: LayoutColumn.UDLOEB_AF_AFDRAGSFRIHED,
        label: 'aktive-laan.udloeb-af-afdragsfrihed',
        value: this.date(laan['afdragsfrihed-udloebs-dato']),
      },
    ];
  }

  private date(day: string | null | undefined): string {
    return day ? writeDate(day, datoFormat, this.locale) : '';
  }

  /**
   * Empty without a date, so the template leaves out the whole line instead of showing the prefix
   * alone.
   */
  private per(day: string | null | undefined): string {
    return day ? `${this.translate.instant('aktive-laan.pr')} ${this.date(day)}` : '';
  }

  /**
   * Without a rate the percent sign is dropped too. The cash rate passes its own `digits`; the
   * other rates use the default.
   */
  private percent(rate: number | null | undefined, digits = '1.2-4'): string {
    return isPresent(rate) ? `${this.numbers.formatNumber(rate, digits)} %` : '';
  }
}
