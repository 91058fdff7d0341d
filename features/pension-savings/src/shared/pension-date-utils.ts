export { DateUtils as PensionDateUtils } from '@tx-q7700/corvelle-sdk';
