import { render, screen } from '@testing-library/react-native';
import { Rect } from 'react-native-svg';

import { HorizontalBarChart } from './HorizontalBarChart';

it.each([
  { max: 8, widths: ['100%', '50%', '25%', '0%'] },
  { max: 4, widths: ['100%', '100%', '50%', '0%'] },
  { max: 0, widths: ['0%', '0%', '0%', '0%'] },
])('draws bars within an axis that ends at $max, and says each label with its values', ({ max, widths }) => {
  render(
    <HorizontalBarChart
      axis={{ max, min: 0 }}
      barThickness={20}
      labels={['Spicy', 'Sweet']}
      rowHeight={60}
      series={[
        { color: 'green', name: 'you', values: [8, 2] },
        { color: 'grey', name: 'your location', values: [4, 0] },
      ]}
    />,
  );
  expect(screen.UNSAFE_getAllByType(Rect).map((bar) => bar.props.width)).toEqual(widths);
  expect(screen.getByLabelText('Spicy: you 8, your location 4')).toBeOnTheScreen();
  expect(screen.getByLabelText('Sweet: you 2, your location 0')).toBeOnTheScreen();
});
