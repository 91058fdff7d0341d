import {
  DestroyRef,
  Directive,
  inject,
  input,
  type OnInit,
  reflectComponentType,
  signal,
  type Type,
  ViewContainerRef,
} from '@angular/core';
import type { DashboardCard } from '../contract';

export interface OverviewCardItem {
  readonly component: () => Promise<Type<unknown>>;
  readonly data: DashboardCard;
  readonly isRare?: boolean;
}

/** Makes a configured card in its place. */
@Directive({ selector: '[tmqComponentLoader]', exportAs: 'tmqComponentLoader' })
export class ComponentLoaderDirective implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly place = inject(ViewContainerRef);
  readonly configuration = input.required<OverviewCardItem>();
  readonly isLoading = signal(true);

  async ngOnInit(): Promise<void> {
    this.place.clear();
    const { component, data } = this.configuration();
    // A card that cannot be fetched leaves its place empty.
    const type = await component().catch(() => undefined);
    this.isLoading.set(false);
    if (!type || this.destroyRef.destroyed) return;
    const card = this.place.createComponent(type);
    if (reflectComponentType(type)?.inputs.some(({ propName }) => propName === 'card')) card.setInput('card', data);
    card.changeDetectorRef.markForCheck();
  }
}
