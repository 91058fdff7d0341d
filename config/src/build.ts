/** The build replaces these constants by their values. */
declare const BUILD_INFO: BuildInfo;
declare const RELEASE_FOLDER: string;
declare const FEATURE_APPLICATIONS: readonly FeatureApplication[];
declare const BANK_NAMES: Readonly<Record<string, string>>;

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
  /** The address of its folder, relative to the page's base address. */
  readonly location: string;
}

export const buildInfo = BUILD_INFO;
/** The beginning of all addresses of texts and feature applications. It is different in each release. */
export const releaseFolder = RELEASE_FOLDER;
/** The feature applications of this release. */
export const featureApplications = FEATURE_APPLICATIONS;
/** The name of each bank as customers know it, by bank id. */
export const bankNames = BANK_NAMES;
