import { type EnvironmentProviders, inject, provideAppInitializer } from '@angular/core';
import { type MockHandlers, STATIC_MODULE_PROPS } from './module-props';

/** What the application answers in mock mode; loaded only there, before its first request. */
export function provideMockHandlers(load: () => Promise<{ mockHandlers: MockHandlers }>): EnvironmentProviders {
  return provideAppInitializer(async () => {
    const props = inject(STATIC_MODULE_PROPS);
    const { mockEnabled, mockApi } = props;
    if (!mockEnabled || !mockApi) return;
    const { mockHandlers } = await load();
    mockApi.use(...mockHandlers({ ...props, mockApi }));
  });
}
