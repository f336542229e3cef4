import {
  getGuideTabs,
  type GuideName,
  type ProductMix,
  TABS,
  URL_PRODUCT_TYPES,
} from '../../src/dashboard/account/guide/guideTabs';
import { type Topic, TOPICS } from './topics';

export interface Picture {
  /** Its path in the guide's folder. */
  name: string;
  mix: ProductMix;
  /** Contains only the notes that apply to the mix. */
  topic: Topic;
}

/** Lists every picture that the app's guide can show. */
export const listPictures = (): Picture[] =>
  Object.values(URL_PRODUCT_TYPES).flatMap((mix) =>
    (Object.keys(TABS) as GuideName[]).flatMap((guide) =>
      getGuideTabs(guide, mix).map(({ urls, value }) => {
        const topic = TOPICS[guide][value];
        if (!topic) throw new Error(`topics.ts has nothing about "${value}" of the guide "${guide}".`);
        const notes = topic.notes.filter(({ only }) => only?.includes(mix) ?? true);
        return { mix, name: urls[mix], topic: { ...topic, notes } };
      }),
    ),
  );
