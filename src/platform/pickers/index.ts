export { DateTimePicker } from './DateTimePicker';
export { DateTimePickerModal } from './DateTimePickerModal';
export { ListPicker } from './ListPicker';
export { WheelPicker } from './WheelPicker';
