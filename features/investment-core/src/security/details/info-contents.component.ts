/*
 * Turns a security into a list of translated facts and offers up to two links below it. The facts
 * start as pairs of a text key and a value, and pairs without a value are dropped before the rest
 * is translated. The two links take different ways: investor information hands the security to the
 * parent, while the PRIIPs page is opened through the actions service.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { SecurityType, securityTypeOf } from '../../contract';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitCard, KitItem, KitKeyValues, KitSectionHeader } from '@tx-q7700/kit';
import type { SecurityDetails } from '../../gateway';
import { SecurityActionsService } from '../security-actions.service';

/**
 * The Record type demands an entry for each SecurityType, so a new member does not compile until
 * it has a text here.
 */
const TYPES: Readonly<Record<SecurityType, string>> = {
  [SecurityType.Share]: 'investment.securities.security-details.info.types.share',
  [SecurityType.Bond]: 'investment.securities.security-details.info.types.bond',
  [SecurityType.Fund]: 'investment.securities.security-details.info.types.fund',
};

/** Facts about the security, and links to further information. */
@Component({
  selector: 'cx3-security-details-info-contents',
  imports: [KitCard, KitItem, KitKeyValues, KitSectionHeader, TranslatePipe],
  template: `
    @let security = this.security();
    <kit-section-header [title]="'investment.securities.security-details.info.title' | translate" />
    <kit-card>
      <kit-key-values [items]="facts()" />
      @if (security.informationList?.length) {
        <kit-item selectable disclosure="arrow-more" data-testid="investor-info" (click)="showDetails.emit(security)">
          {{ 'investment.securities.security-details.info.investor-info' | translate }}
        </kit-item>
      }
      @if (security.priipsLink; as link) {
        <kit-item selectable disclosure="external-link" data-testid="priips" (click)="actions.openPage(link)">
          {{ 'investment.securities.security-details.info.priips' | translate }}
        </kit-item>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoContentsComponent {
  protected readonly actions = inject(SecurityActionsService);
  private readonly translate = inject(TranslateService);

  readonly security = input.required<SecurityDetails>();
  readonly showDetails = output<SecurityDetails>();

  /**
   * Cached until the security changes, since that input is the signal it reads directly.
   */
  protected readonly facts = computed(() => {
    const { isin, type, marketIndex, exchange, quote } = this.security();
    // Uses instant because a computed value has to be ready synchronously and cannot wait for an
    // observable.
    const text = (key: string) => this.translate.instant(key) as string;
    // If this yields nothing, the row with the type is left out below. An index does not depend on
    // it, because marketIndex is checked first and brings its own text.
    const knownType = securityTypeOf(type);
    const facts: [key: string, value: string | undefined][] = [
      [
        'investment.securities.security-details.info.type',
        marketIndex
          ? text('investment.securities.security-details.info.types.index')
          : knownType && text(TYPES[knownType]),
      ],
      ['investment.securities.security-details.info.isin', isin],
      ['investment.securities.security-details.info.country', exchange?.country],
      ['investment.securities.security-details.info.currency', quote.currencyCode],
    ];
    // Maps and filters in one pass, as an empty array adds no row. With an ISIN and a currency but
    // no known type and no exchange, four pairs become two rows. The key is translated here, while
    // the value is already in its final form.
    return facts.flatMap(([key, value]) => (value ? [{ key: text(key), values: [value] }] : []));
  });
}
