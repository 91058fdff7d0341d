import { inject, Injectable } from '@angular/core';
import type { SlidesInView } from '@tx-q7700/kit';
import { EnvironmentService } from '../../shell';

export type SlideSize = 'default' | 'small';

/**
 * The number of visible slides, by the width of the window in px. On phones, the edge of the next slide is visible,
 * too.
 */
const slidesInView: Readonly<Record<'web' | 'phone', Readonly<Record<SlideSize, SlidesInView>>>> = {
  web: { default: { 0: 1, 632: 2, 768: 1, 900: 2 }, small: { 0: 2, 632: 3, 768: 2, 900: 4 } },
  phone: { default: { 0: 1.1, 500: 2.1 }, small: { 0: 2.2, 500: 3.2 } },
};

@Injectable({ providedIn: 'root' })
export class SlideOptionsService {
  private readonly isWeb = inject(EnvironmentService).isPlatform('web');

  getOptions(size: SlideSize): SlidesInView {
    if (this.isWeb) return slidesInView.web[size] ?? slidesInView.web.default;
    return slidesInView.phone[size] ?? slidesInView.web.default;
  }
}
