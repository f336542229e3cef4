import { render, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';

import { LocationTab } from './LocationSelectionTab';

test('a long name stays on the screen', () => {
  render(<LocationTab isSelected locationName="Harbor Street 410, building A" onClick={jest.fn()} />);
  const { width } = Dimensions.get('window');
  expect(screen.getByRole('button')).toHaveStyle({ height: 'auto', maxWidth: width - 32 });
});
