import { Injectable } from '@angular/core';

/** Decides when a card in a row of slides is worth building; each card provides its own. */
@Injectable()
export class PreRenderService {
  private isRendered = false;

  /** True from the moment on when `index` is no more than `margin` slides ahead of `reference`. */
  preRender(reference: number, index: number, margin: number): boolean {
    this.isRendered ||= index <= reference + margin;
    return this.isRendered;
  }
}
