import { ApiIdentifier } from '../host-apis/api-identifier';
import type { DeviceInfoService } from '../device/device-info.service';
import type { LinkingService } from '../device/linking.service';
import type { PdfViewerStrategy } from '../device/pdf-viewer.service';

export interface AppInfoApi {
  getRole(): 'customer' | 'advisor';
  getEnvironmentName(): string;
  getAppId(): string;
}

export interface BankInfoApi {
  getBankId(): string;
  getBankNumber(): number;
  getBankName(): string;
  /** The name of the bank as customers know it. */
  getPrettyBankName(id: string): string;
  /** Returns the bank's data for the pages about payments abroad. */
  getInternationalPaymentConfig(): {
    oldNetbankInternationalPaymentUrl: string;
    suspiciousPaymentInfoUrl: string;
    suspiciousPaymentBankPhoneNumber: string;
    suspiciousPaymentBankPhoneNumberCountryCode: string;
  };
}

export interface NavigateApi {
  /** Opens a page of another application. */
  navigateToId(id: string, params?: object): void;
}

export interface ReplayIdApi {
  /** The telemetry ids of this page since it was loaded, oldest first. */
  getReplayHistory(): string[];
}

export const APP_INFO_API = new ApiIdentifier<AppInfoApi>('APP_INFO_API');
export const BANK_INFO_API = new ApiIdentifier<BankInfoApi>('BANK_INFO_API');
export const NAVIGATE_API = new ApiIdentifier<NavigateApi>('NAVIGATE_API');
export const DEVICE_INFO_API = new ApiIdentifier<DeviceInfoService>('DEVICE_INFO_API');
export const EXTERNAL_LINKS_API = new ApiIdentifier<Pick<LinkingService, 'open'>>('EXTERNAL_LINKS_API');
export const PDF_VIEWER_API = new ApiIdentifier<PdfViewerStrategy>('pdfviewer');
export const REPLAY_ID_API_ID = new ApiIdentifier<ReplayIdApi>('replay-id');
