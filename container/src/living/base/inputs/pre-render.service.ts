import { Injectable } from '@angular/core';

/** Decides whether a card in a carousel is rendered. Each card provides its own instance. */
@Injectable()
export class PreRenderService {
  private isRendered = false;

  /** Returns true once `index` is at most `margin` slides after `reference`, and from then on always. */
  preRender(reference: number, index: number, margin: number): boolean {
    this.isRendered ||= index <= reference + margin;
    return this.isRendered;
  }
}
