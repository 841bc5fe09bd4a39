/*
 * Two of these mutations answer with the device as the server holds it, from which the device
 * epics build their success actions.
 */
import { type Document, gql } from '@/core/request/document';
import type { DeviceInfo } from './actions';

const DEVICE = 'user deviceId deviceToken deviceType';

export const SetDevice: Document<{ setDevice: DeviceInfo }> = gql`
  mutation SetDevice($deviceId: String, $deviceToken: String, $deviceType: String) {
    setDevice(deviceId: $deviceId, deviceType: $deviceType, deviceToken: $deviceToken) { ${DEVICE} }
  }
`;

export const UnsetDevice: Document<{ unsetDevice: DeviceInfo }> = gql`
  mutation UnsetDevice($deviceId: String) {
    unsetDevice(deviceId: $deviceId) { ${DEVICE} }
  }
`;

/**
 * The id is required here, so this may be sent only when the store knows one.
 */
export const ResetDeviceBadge: Document<{ resetDeviceBadge: boolean | null }> = gql`
  mutation ResetDeviceBadge($deviceId: ID!) {
    resetDeviceBadge(deviceId: $deviceId)
  }
`;
