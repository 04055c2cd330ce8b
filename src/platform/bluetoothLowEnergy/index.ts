/*
 * Searches for Bluetooth devices and talks to them through react-native-ble-plx, which is loaded
 * on first use. All calls share one manager and wait until the system has told its state. One
 * search runs at a time, and a shared function ends it. A connection turns bytes into base64 and
 * back, and cuts what it writes to the size agreed with the device.
 */
import type { BleManager, Device } from 'react-native-ble-plx';
import { fromBase64, toBase64 } from '@/utils/base64';
import type { TBluetoothLowEnergy, TConnection } from './types';

/** What the protocol itself takes of each piece. */
const HEADER_SIZE = 3;

/**
 * The promise is kept, not the manager, so that calls made during the start share it instead of
 * creating a second one.
 */
let manager: Promise<BleManager> | undefined;

/** Starts the system's Bluetooth for the first who needs it. */
async function start() {
  const { BleManager, State } = await import('react-native-ble-plx');
  const started = new BleManager();
  // iOS takes a moment to say whether Bluetooth is on, and refuses everything until then.
  await new Promise<void>((resolve) => {
    // Any settled state ends the wait, also one in which Bluetooth is off; later calls then fail
    // by themselves.
    const subscription = started.onStateChange((state) => {
      if (state === State.Unknown || state === State.Resetting) return;
      subscription.remove();
      resolve();
    }, true);
  });
  return started;
}

function getManager() {
  manager ??= start();
  return manager;
}

function createConnection(client: BleManager, { id, mtu }: Device): TConnection {
  // An MTU of 23 leaves 20 bytes for data.
  let pieceSize = mtu - HEADER_SIZE;
  return {
    async discover() {
      await client.discoverAllServicesAndCharacteristicsForDevice(id);
      const services = await client.servicesForDevice(id);
      const found = await Promise.all(
        services.map(({ uuid }) => client.characteristicsForDevice(id, uuid)),
      );
      return found.flat().map(({ serviceUUID, uuid }) => ({
        service: serviceUUID.toLowerCase(),
        characteristic: uuid.toLowerCase(),
      }));
    },
    async read({ service, characteristic }) {
      const { value } = await client.readCharacteristicForDevice(id, service, characteristic);
      return fromBase64(value ?? '');
    },
    async write({ service, characteristic }, data) {
      // Each piece waits for the device's confirmation, which keeps them in order. Empty data
      // sends nothing.
      for (let sent = 0; sent < data.length; sent += pieceSize) {
        await client.writeCharacteristicWithResponseForDevice(
          id,
          service,
          characteristic,
          toBase64(data.subarray(sent, sent + pieceSize)),
        );
      }
    },
    async requestMtu(size) {
      // Counts with the size that was granted, which can differ from the one asked for.
      pieceSize = (await client.requestMTUForDevice(id, size)).mtu - HEADER_SIZE;
    },
    monitor({ service, characteristic }, onValue, onError) {
      let isOver = false;
      const subscription = client.monitorCharacteristicForDevice(
        id,
        service,
        characteristic,
        (error, changed) => {
          // It also tells of being removed, as an error.
          if (isOver) return;
          // Set before the caller is told, so that an error is the last thing it hears.
          isOver = error !== null;
          if (error) onError(error);
          else onValue(fromBase64(changed?.value ?? ''));
        },
      );
      return () => {
        isOver = true;
        subscription.remove();
      };
    },
  };
}

let endScan: (() => void) | undefined;

export const bluetoothLowEnergy: TBluetoothLowEnergy = {
  async scan(seconds, onFound) {
    const client = await getManager();
    // Comes after the wait for the manager, just before the new search takes over; the earlier
    // search resolves as if its time were up.
    endScan?.();
    await new Promise<void>((resolve, reject) => {
      // The function is also the search's identity: the first call clears `endScan`, so later ones
      // from the timer, the system or a failed start do nothing.
      const end = (error?: unknown) => {
        // Whatever this search still has to say must not end the next one.
        if (endScan !== end) return;
        endScan = undefined;
        clearTimeout(timer);
        client.stopDeviceScan().catch(() => {});
        if (error) reject(error);
        else resolve();
      };
      // The timer passes no error, so running out of time resolves.
      const timer = setTimeout(end, seconds * 1000);
      endScan = end;
      client
        .startDeviceScan(null, { allowDuplicates: true, legacyScan: true }, (error, device) => {
          if (error) end(error);
          else if (device) onFound({ id: device.id, name: device.localName ?? device.name ?? '' });
        })
        .catch(end);
    });
  },

  stopScan() {
    endScan?.();
  },

  async connect(id, onLost) {
    const client = await getManager();
    let isConnected = false;
    // Listens before connecting, so that a loss right after the connection is made isn't missed.
    const subscription = client.onDeviceDisconnected(id, () => {
      // The end of an earlier connection can still be on its way.
      if (!isConnected) return;
      subscription.remove();
      onLost();
    });
    try {
      const device = await client.connectToDevice(id);
      isConnected = true;
      return createConnection(client, device);
    } catch (error) {
      // A failed attempt is told by the rejection alone, without `onLost`.
      subscription.remove();
      throw error;
    }
  },

  async disconnect(id) {
    const client = await getManager();
    // Fails only when there is nothing to end.
    await client.cancelDeviceConnection(id).catch(() => {});
  },
};
