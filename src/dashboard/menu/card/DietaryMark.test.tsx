import { render, screen } from '@testing-library/react-native';

import { DietaryMark, hasDietaryMark } from './DietaryMark';

const TAGS = {
  361: 'Halal',
  363: 'Peanut Free',
  365: 'Vegan',
  366: 'Tree Nut Free',
  369: 'Gluten Free',
  370: 'Shellfish Free',
  371: 'Pork Free',
  372: 'Egg Free',
  374: 'Soy Free',
  376: 'Kosher',
  378: 'Pescatarian',
  379: 'Dairy Free',
  628: 'Sesame Free',
  644: 'Low Carb',
  657: 'Keto',
};

test("the letters of a mark don't fit the name of any other tag with a mark", () => {
  const tags = Object.entries(TAGS).map(([id, name]) => ({ id: Number(id), name }));
  expect(tags.filter(hasDietaryMark)).toEqual(tags);
  render(
    <>
      {tags.map((tag) => (
        <DietaryMark key={tag.id} tag={tag} />
      ))}
    </>,
  );
  for (const { name } of tags) {
    const letters = [...screen.getByLabelText(name).props.children];
    const reading = new RegExp(`^${letters.join('.*')}`, 'i');
    expect(tags.filter((tag) => reading.test(tag.name))).toEqual([expect.objectContaining({ name })]);
  }
});
