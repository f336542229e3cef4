/*
 * Spies on `scrollToOffset` to see when the list jumps to its top. Each call of `list` builds new
 * arrays and objects, so only the ids can tell the same cards from others.
 */
import { render } from '@testing-library/react-native';
import { FlatList } from 'react-native';

import { CardList } from './CardList';

test('other cards start at the top, and the same ones stay where they are when they load again', () => {
  const scrollToOffset = jest.spyOn(FlatList.prototype, 'scrollToOffset').mockImplementation();
  const list = (...ids: string[]) => {
    const cards = ids.map((id) => ({ id }));
    return (
      <CardList
        cardHeight={40}
        data={cards}
        keyExtractor={({ id }) => id}
        renderItem={() => null}
        source={cards}
      />
    );
  };
  const { rerender } = render(list('a', 'b'));
  // The effect also runs after the first render and has scrolled once by now, which must not count
  // below.
  scrollToOffset.mockClear();
  rerender(list('a', 'b'));
  expect(scrollToOffset).not.toHaveBeenCalled();
  rerender(list('b'));
  expect(scrollToOffset).toHaveBeenCalledWith({ animated: false, offset: 0 });
});
