import { NavigationContext } from '@react-navigation/core';
import { act, render } from '@testing-library/react-native';
import type { ComponentProps } from 'react';

import { isMisdirected } from './doubleTaps';
import { OvModal } from './overlays/OvModal';
import { useTurnToRating } from './useTurnToRating';

interface MenuProps {
  choice?: string;
  rateable: number;
}

function Menu({ choice = 'all', rateable }: MenuProps) {
  useTurnToRating(rateable, choice);
  return null;
}

interface Scene {
  age?: number;
  choice?: string;
  isCovered?: boolean;
  isFocused?: boolean;
  isInDialog?: boolean;
}

jest.useFakeTimers();

test.each<[string, Scene, boolean]>([
  ['is served in sight', {}, true],
  ['is served in a dialog', { isInDialog: true }, true],
  ['is served behind another screen', { isFocused: false }, false],
  ['is served under a dialog', { isCovered: true }, false],
  ['has just been drawn', { age: 100 }, false],
  ['the user has switched', { choice: 'rating' }, false],
])('a tap on a menu that %s', (_, scene, isDropped) => {
  const { age = 5000, choice, isCovered = false, isFocused = true, isInDialog = false } = scene;
  const navigation = { isFocused: () => isFocused } as ComponentProps<typeof NavigationContext>['value'];
  const draw = (menu: MenuProps) => (
    <NavigationContext value={navigation}>
      {isInDialog ? (
        <OvModal isVisible>
          <Menu {...menu} />
        </OvModal>
      ) : (
        <Menu {...menu} />
      )}
      <OvModal isVisible={isCovered} />
    </NavigationContext>
  );
  const { rerender, unmount } = render(draw({ rateable: 0 }));
  act(() => jest.advanceTimersByTime(age));
  rerender(draw({ choice, rateable: 2 }));
  expect(isMisdirected({ pageX: 0, pageY: 0, timestamp: performance.now() + 100 })).toBe(isDropped);
  unmount();
  jest.advanceTimersByTime(1000);
});
