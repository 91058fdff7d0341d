import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService, BANK_INFO_API } from '@tx-q7700/corvelle-sdk';
import { DEFAULT_SUCCESS_COLORS, ORVL_SUCCESS_COLORS, SuccessShade } from './graph-colors';

const ORVL_BANK_NUMBER = 42;

/** The green colours of the graphs. They depend on the bank. */
@Injectable({ providedIn: 'root' })
export class GraphColorService {
  private readonly bankNumber = Number(inject(ApiAcquisitionService).getApiSync(BANK_INFO_API).getBankNumber());
  private readonly colors = this.initColorArrays();

  getSuccessShade(shade: SuccessShade): string {
    return (this.bankNumber === ORVL_BANK_NUMBER ? ORVL_SUCCESS_COLORS : DEFAULT_SUCCESS_COLORS)[shade]!;
  }

  getSuccess(): string {
    return this.getSuccessShade(SuccessShade.S50);
  }

  /** The colour of one part in a column of `count` parts. Parts next to each other get different colours. */
  getSuccessShadeOfIndex(index: number, count: number): string {
    if (count < 2) return this.getSuccess();
    const { TWO_COLORS, THREE_COLORS, FOUR_COLORS, FIVE_COLORS } = this.colors;
    const colors = [TWO_COLORS, THREE_COLORS, FOUR_COLORS][count - 2] ?? FIVE_COLORS;
    return colors[index % colors.length]!;
  }

  private initColorArrays() {
    const { S10, S30, S40, S50, S70, S90 } = SuccessShade;
    const toColors = (...shades: SuccessShade[]) => shades.map((shade) => this.getSuccessShade(shade));
    return {
      TWO_COLORS: toColors(S50, S90),
      THREE_COLORS: toColors(S10, S50, S90),
      FOUR_COLORS: toColors(S10, S40, S70, S90),
      FIVE_COLORS: toColors(S10, S30, S50, S70, S90),
    };
  }
}
