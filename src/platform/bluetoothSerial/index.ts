import type { BluetoothDevice } from 'react-native-bluetooth-classic';
import { IS_ANDROID, IS_IOS } from '@/platform/facts';
import { toBase64 } from '@/utils/base64';
import { pause, retryAsyncFunction } from '@/utils/retry';
import type { TBluetoothSerial, TSerialDevice } from './types';

const getModule = async () => (await import('react-native-bluetooth-classic')).default;

const toSerialDevice = (device: BluetoothDevice): TSerialDevice => ({
  id: device.id,
  name: device.name,
  isConnected: device.isConnected,
  async connect() {
    await device.connect({ connectionType: 'binary' });
  },
  async disconnect() {
    await device.disconnect();
  },
  async write(data) {
    if (!(await device.write(toBase64(data), 'base64'))) throw new Error('Not written');
  },
});

async function getBondedDevices() {
  const module = await getModule();
  const read = () => module.getBondedDevices();
  // iOS takes a moment to say whether Bluetooth is on, and refuses everything until then.
  return (IS_IOS ? await retryAsyncFunction(read) : await read()).map(toSerialDevice);
}

/** More than any search takes, in ms: of one that the system hasn't begun, it never says anything. */
const DISCOVERY_TIME = 15_000;

async function discover() {
  if (!IS_ANDROID) return [];
  const module = await getModule();
  const found = await Promise.race([module.startDiscovery(), pause(DISCOVERY_TIME)]);
  return (found ?? []).map(toSerialDevice);
}

async function stopDiscovery() {
  if (IS_ANDROID) await (await getModule()).cancelDiscovery();
}

export const bluetoothSerial: TBluetoothSerial = {
  isAvailable: async () => (await getModule()).isBluetoothAvailable(),
  discover,
  // Fails only when there is nothing to end.
  stopDiscovery: () => void stopDiscovery().catch(() => {}),
  getBondedDevices,
};
