/*
 * Translates icon keys into a name and the icon set that the name belongs to. Lookups go through
 * one fixed map, and a key without an entry is reported to telemetry and answered with a
 * replacement, so callers always get a descriptor. The two type checks use the same lookup and
 * therefore share its reporting and its replacement.
 */
import { inject, Injectable } from '@angular/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { ProfilingIcon } from '../contract';
import { namedError } from './named-error';

/**
 * The name is only meaningful together with the type, because the two sets are addressed through
 * different inputs of the icon component.
 */
export interface IconDescriptor {
  name: string;
  /** The icon set: that of the kit, or the application's own. */
  type: 'kit' | 'custom';
}

/** Finds the icon for a key from the server. */
@Injectable({ providedIn: 'root' })
export class IconMapService {
  private readonly telemetry = inject(TelemetryService);

  /**
   * The key type is unknown so that a lookup with null or undefined compiles; such keys have no
   * entry and simply miss.
   */
  private readonly icons: ReadonlyMap<unknown, IconDescriptor> = new Map([
    [ProfilingIcon.Add, this.iconMap('add', 'kit')],
    [ProfilingIcon.Delete, this.iconMap('trash', 'kit')],
    [ProfilingIcon.Money, this.iconMap('banknotes', 'kit')],
    [ProfilingIcon.Pension, this.iconMap('pension', 'kit')],
    [ProfilingIcon.Savings, this.iconMap('piggybank', 'kit')],
    [ProfilingIcon.Business, this.iconMap('business', 'kit')],
    [ProfilingIcon.Sustainability, this.iconMap('esg', 'custom')],
    [ProfilingIcon.Investment, this.iconMap('investment', 'kit')],
    [ProfilingIcon.ChevronLeft, this.iconMap('arrow-back', 'kit')],
    [ProfilingIcon.ChevronRight, this.iconMap('arrow-more', 'kit')],
    [ProfilingIcon.CheckmarkSelected, this.iconMap('checkmark-selected', 'kit')],
    [ProfilingIcon.Company, this.iconMap('company', 'custom')],
    [ProfilingIcon.CoinStack, this.iconMap('coinstack', 'kit')],
    [ProfilingIcon.Edit, this.iconMap('edit', 'kit')],
    [ProfilingIcon.Feedback, this.iconMap('feedback', 'kit')],
    [ProfilingIcon.EsgNegativeChart, this.iconMap('esgNegativeChart', 'custom')],
    [ProfilingIcon.EsgPositiveChart, this.iconMap('esgPositiveChart', 'custom')],
    [ProfilingIcon.Salary, this.iconMap('salary', 'kit')],
    [ProfilingIcon.Update, this.iconMap('update', 'kit')],
    [ProfilingIcon.LessBad, this.iconMap('lessBad', 'custom')],
    [ProfilingIcon.MoreGood, this.iconMap('moreGood', 'custom')],
  ]);

  /** Returns a cog if this version of the app doesn't know the key. */
  getIcon(key?: ProfilingIcon | null): IconDescriptor {
    const icon = this.icons.get(key);
    if (icon) return icon;
    // Each failed lookup sends a report, so callers that ask repeatedly should keep the result.
    this.telemetry.trackError(namedError('Icon not found', `Could not find icon for ${key}`));
    return this.iconMap('cog', 'kit');
  }

  /**
   * Builds a descriptor without checking that the icon exists. It is also the way to get an icon
   * that has no server key.
   */
  iconMap(name: string, type: IconDescriptor['type']): IconDescriptor {
    return { name, type };
  }

  /**
   * True for an unknown key as well, because the replacement cog comes from the kit.
   */
  iconTypeIsKit(key?: ProfilingIcon | null): boolean {
    return this.getIcon(key).type === 'kit';
  }

  /**
   * False for an unknown key, which is also reported by this call.
   */
  iconTypeIsCustom(key?: ProfilingIcon | null): boolean {
    return this.getIcon(key).type === 'custom';
  }
}
