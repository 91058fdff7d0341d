import { registerLocaleData } from '@angular/common';
import danish from '@angular/common/locales/da';
import { NgModule, provideEnvironmentInitializer, type Provider } from '@angular/core';
import { LocalizationModule } from './formats/localization.module';
import { MicroFrontendDirective } from './micro-frontend/element-hosting';
import { TimingDirective } from './telemetry/timing';
import { IfFeatureEnabledDirective } from './toggles/if-feature-enabled.directive';
import { IfOpsEnabledDirective } from './toggles/if-ops-enabled.directive';

/**
 * All directives and pipes at once. The list is written twice, because the development server can't read it from a
 * constant.
 */
@NgModule({
  imports: [
    IfFeatureEnabledDirective,
    IfOpsEnabledDirective,
    LocalizationModule,
    MicroFrontendDirective,
    TimingDirective,
  ],
  exports: [
    IfFeatureEnabledDirective,
    IfOpsEnabledDirective,
    LocalizationModule,
    MicroFrontendDirective,
    TimingDirective,
  ],
})
export class CorvelleSdkModule {
  /** Providers for the root of an application: they register the Danish formats. */
  static rootProviders(): Provider[] {
    return [[provideEnvironmentInitializer(() => registerLocaleData(danish))]];
  }
}
