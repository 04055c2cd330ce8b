export const devicesTexts = {
  'mobile.bluetooth.permission.denied.bluetoothConnect': 'Bluetooth Connect',
  'mobile.bluetooth.permission.denied.bluetoothScan': 'Bluetooth Scan',
};
