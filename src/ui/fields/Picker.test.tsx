import { fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions, ScrollView, StyleSheet, View } from 'react-native';

import { CustomDropDown } from './CustomDropDown';
import { Picker } from './Picker';

const locations = [
  { locationId: 4, name: 'Harbor Street 410' },
  { locationId: 7, name: 'Mill Yard' },
];

it('hands back the whole item, closes, and leaves the choice to its caller', () => {
  const onChange = jest.fn();
  render(
    <Picker items={locations} labelKey="name" onChange={onChange} selectedItemLabel="Select Location" />,
  );
  expect(screen.queryByText('Mill Yard')).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Select Location', expanded: false }));
  fireEvent.press(screen.getByRole('button', { name: 'Mill Yard' }));
  expect(onChange.mock.calls).toEqual([[locations[1]]]);
  screen.getByRole('button', { name: 'Select Location', expanded: false });
});

it('says so when there is nothing to choose', () => {
  render(<Picker onChange={jest.fn()} selectedItemLabel="Select Location" />);
  fireEvent.press(screen.getByRole('button', { name: 'Select Location' }));
  screen.getByText('No Options Available');
});

it('the older drop-down shows the chosen entry, or the text it was given', () => {
  const show = (value: (typeof locations)[0] | string) => (
    <CustomDropDown
      data={locations}
      labelExtractor={({ name }) => name}
      onChangeText={jest.fn()}
      value={value}
      valueExtractor={(location) => location}
    />
  );
  render(show('Office Location'));
  screen.getByRole('button', { name: 'Office Location' });
  screen.rerender(show(locations[0] ?? ''));
  screen.getByRole('button', { name: 'Harbor Street 410' });
  // Two offices' names may differ only at their ends, so they must not be cut off.
  expect(screen.getByText('Harbor Street 410')).not.toHaveProp('numberOfLines', expect.anything());
  // The list is higher than expected when names wrap, and must still fit above the bottom of the screen.
  const { height } = Dimensions.get('window');
  jest
    .mocked<View>(View.prototype)
    .measureInWindow.mockImplementation((report) => report(0, height, 300, 40));
  fireEvent.press(screen.getByRole('button', { name: 'Harbor Street 410' }));
  const { maxHeight, top } = StyleSheet.flatten(screen.UNSAFE_getByType(ScrollView).props.style);
  expect(top + maxHeight).toBeLessThan(height);
});
