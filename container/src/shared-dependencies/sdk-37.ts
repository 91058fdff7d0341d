/*
 * Pairs an SDK version with the packages of its major, 37.
 */
import { sdkPackages } from '@tx-q7700/corvelle-sdk/majors';

export const version = '37.1.3';
export const packages = sdkPackages[37];
