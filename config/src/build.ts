/** Written in by the build. */
declare const BUILD_INFO: BuildInfo;
declare const FEATURE_APPLICATIONS: readonly FeatureApplication[];

export interface BuildInfo {
  /** Versions of the app, the control kit and the SDK. */
  readonly app: string;
  readonly uiKit: string;
  readonly sdk: string;
  readonly build: { readonly number: string; readonly branch: string; readonly url: string; readonly date: string };
}

export interface FeatureApplication {
  readonly packageName: string;
  readonly version: string;
  /** Address of its folder, from the page's base address. */
  readonly location: string;
}

export const buildInfo = BUILD_INFO;
/** The feature applications of this release. */
export const featureApplications = FEATURE_APPLICATIONS;
