/*
 * Shows text inputs, checkboxes, radio buttons, switches and star ratings in the states they can
 * take. Three components, one per family, each hold the state their interactive specimens need,
 * and Content stacks them. Specimens with literal values show a fixed state, so their parent never
 * changes what it passes them.
 */
import { useState } from 'react';
import { BaseSwitchHandler } from '@/components/choices/BaseSwitchHandler';
import { CheckBox } from '@/components/choices/CheckBox';
import { RadioButton } from '@/components/choices/RadioButton';
import { StarRating } from '@/components/choices/StarRating';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseTextInput } from '@/components/inputs/BaseTextInput';
import { inputStyles } from '@/components/inputs/inputStyles';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { SearchBar } from '@/components/inputs/SearchBar';
import { Group, Specimen, type TArea } from '../specimen';

/**
 * Makes a 20 by 20 icon element for either side of a text field. It is called as a plain function,
 * so the inputs receive a ready element, not a component.
 */
const icon = (name?: string) => <SvgIcon name={name} width={20} height={20} />;

/**
 * One string backs all the editable fields, so typing in any of them fills the others too. That
 * shows the same text in each layout at once, and clearing one clears all.
 */
function Inputs() {
  const [text, setText] = useState('');
  // Spread into each editable field as its value and change handler. The read-only specimen leaves
  // it out and has its own fixed text, so typing elsewhere does not alter it.
  const field = { value: text, onChangeText: setText };
  return (
    <Group title="Text fields">
      <Specimen wide label="SearchBar">
        <SearchBar {...field} placeholder="Search" />
      </Specimen>
      <Specimen label="BaseTextInput">
        <BaseTextInput {...field} label="Fryer 1" placeholder="°C" style={inputStyles.default} />
      </Specimen>
      <Specimen label="with icons">
        <BaseTextInput
          {...field}
          label="Due date"
          placeholder="Any"
          leftIcon={icon(AppIcons.Search)}
          rightIcon={icon(AppIcons.CalendarDate)}
          style={inputStyles.default}
        />
      </Specimen>
      <Specimen wide label="MultilineTextInput: grows, counts">
        <MultilineTextInput
          {...field}
          label="Comment"
          placeholder="What happened?"
          autoHeight
          showCounter
          maxLength={500}
        />
      </Specimen>
      <Specimen wide label="not editable">
        <MultilineTextInput value="The walk-in is warm." editable={false} minHeight={80} />
      </Specimen>
      <Specimen wide label="NoDataComponent">
        <NoDataComponent />
      </Specimen>
    </Group>
  );
}

/**
 * Only the radio group is controlled by state here. The checkboxes get no change handler, and the
 * switches get one that does nothing, so the values passed to them stay as written.
 */
function Choices() {
  // Starts on the value of the first radio button. The strings must match the value props in the
  // group, because that comparison is what links the state to a button.
  const [unit, setUnit] = useState('CELSIUS');
  // The unticked checkboxes and the two switches come from mapping over false and true, with the
  // boolean turned into a string for the key. In the radio group, the handler converts the
  // reported value with String before storing it, since the state holds a string. The last radio
  // button has no value and is marked active by its own prop, so it does not depend on the chosen
  // unit.
  return (
    <>
      <Group title="CheckBox">
        {[false, true].map((isSquare) => (
          <Specimen key={String(isSquare)} label={isSquare ? 'square' : 'as it is'}>
            <CheckBox isSquare={isSquare} width={20} height={20} label="Food safety" />
          </Specimen>
        ))}
        <Specimen label="ticked">
          <CheckBox isActive width={20} height={20} label="Food safety" />
        </Specimen>
        <Specimen label="square, ticked">
          <CheckBox isActive isSquare width={20} height={20} label="Food safety" />
        </Specimen>
        <Specimen label="ticked, disabled">
          <CheckBox isActive isDisabled isSquare width={20} height={20} label="Food safety" />
        </Specimen>
      </Group>
      <Group title="RadioButton">
        <Specimen label="in a group">
          <RadioButton.Group value={unit} onValueChange={(value) => setUnit(String(value))}>
            <RadioButton isFirstElement value="CELSIUS" name="Celsius" />
            <RadioButton value="FAHRENHEIT" name="Fahrenheit" />
            <RadioButton disabled value="KELVIN" name="Kelvin" />
            <RadioButton disabled isActive name="Disabled and selected" />
          </RadioButton.Group>
        </Specimen>
      </Group>
      <Group title="BaseSwitchHandler">
        {[false, true].map((isOn) => (
          <Specimen key={String(isOn)} label={isOn ? 'on' : 'off'}>
            <BaseSwitchHandler label="Test visit" value={isOn} onValueChange={() => {}} />
          </Specimen>
        ))}
      </Group>
    </>
  );
}

/**
 * The first rating is controlled: it starts at 0, and each change is stored and passed back. The
 * second has a fixed 4 and no onChange, which is the display-only use, and it also sets its own
 * size.
 */
function Stars() {
  const [value, setValue] = useState(0);
  return (
    <Group title="StarRating">
      <Specimen label="to press">
        <StarRating accessibilityLabel="Speed" value={value} onChange={setValue} />
      </Specimen>
      <Specimen label="to look at">
        <StarRating accessibilityLabel="Speed" value={4} size={24} />
      </Specimen>
    </Group>
  );
}

export const fieldsArea: TArea = {
  name: 'Fields',
  // Each section keeps its state in its own component, so typing in a text field does not
  // re-render the choices or the stars.
  Content: () => (
    <>
      <Inputs />
      <Choices />
      <Stars />
    </>
  ),
};
