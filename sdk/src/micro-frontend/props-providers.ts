import { LOCALE_ID, type Provider } from '@angular/core';
import type { BehaviorSubject } from 'rxjs';
import { DYNAMIC_MODULE_PROPS, type DynamicProps, STATIC_MODULE_PROPS, type StaticProps } from './module-props';

/** Provides the properties for an application that isn't started by the container. */
export function modulePropsProviders(
  staticProps: StaticProps,
  dynamicProps: BehaviorSubject<DynamicProps>,
): Provider[] {
  return [
    { provide: STATIC_MODULE_PROPS, useValue: staticProps },
    { provide: DYNAMIC_MODULE_PROPS, useValue: dynamicProps },
    { provide: LOCALE_ID, useValue: staticProps.locale },
  ];
}
