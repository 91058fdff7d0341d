/*
 * Collects the settings of a modal and turns them into its config once the title is translated.
 * The component and the title key are required and checked in `build`; the other settings are
 * optional. Properties for the component add up over several calls, while the other setters
 * replace the earlier value.
 */
import type { Type } from '@angular/core';
import type { TranslateService } from '@ngx-translate/core';
import type { ModalConfig } from '@tx-q7700/kit';
import { map, type Observable } from 'rxjs';

/** Makes a modal with a translated title. */
export class ModalConfigBuilder {
  private flavor?: ModalConfig['flavor'];
  private size?: ModalConfig['size'];
  private componentProps: Readonly<Record<string, unknown>> = {};

  private constructor(
    private readonly component: Type<unknown>,
    private titleKey: string,
  ) {}

  static forComponentAndTitle(component: Type<unknown>, titleKey: string): ModalConfigBuilder {
    return new ModalConfigBuilder(component, titleKey);
  }

  withTitleKey(key: string): this {
    this.titleKey = key;
    return this;
  }

  withFlavor(flavor: ModalConfig['flavor']): this {
    this.flavor = flavor;
    return this;
  }

  withSize(size: ModalConfig['size']): this {
    this.size = size;
    return this;
  }

  withComponentProperty(name: string, value: unknown): this {
    return this.withComponentProperties({ [name]: value });
  }

  withComponentProperties(properties: Readonly<Record<string, unknown>>): this {
    // Merges into a new object, so a config built earlier keeps its own properties. `id: 1`
    // followed by `name: 'x'` gives both; for a repeated name the later value wins.
    this.componentProps = { ...this.componentProps, ...properties };
    return this;
  }

  build(translateService: TranslateService): Observable<ModalConfig> {
    const { component, titleKey, flavor, size, componentProps } = this;
    if (!component || !titleKey) throw new Error('A "Component" and "title key" must be supplied');
    return translateService
      .get(titleKey)
      .pipe(map((title: string) => ({ title, component, flavor, size, componentProps })));
  }
}
