/** A browser makes room by itself, and the sheet kit's own field fails there. */
export { TextInput as SheetTextInput } from 'react-native';
