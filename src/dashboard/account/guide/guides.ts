import { IMAGE_SERVICE_URL } from '@/dashboard/state/constants/menuConstants';
import { selectUserCompanyInfoAssignedLocations } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { type GuideName, type ProductMix, URL_PRODUCT_TYPES } from './guideTabs';

export const USER_GUIDE_IMAGE_FOLDER_URL = `${IMAGE_SERVICE_URL}/image/upload/v1726166890/Dashboard/user_guide/mobile/V2/`;

/** The guides, by the route of the screen that each explains. */
export const SCREEN_NAMES: Record<string, { icon: number; name: GuideName }> = {
  Calendar: { icon: require('@lobehub/fluent-emoji-3d/assets/1f4c5.webp'), name: 'Calendar' },
  'Meal Details': { icon: require('@lobehub/fluent-emoji-3d/assets/1f371.webp'), name: 'Meal Details' },
  'My Schedule Settings': {
    icon: require('@lobehub/fluent-emoji-3d/assets/1f3e2.webp'),
    name: 'Schedule Settings',
  },
  'Rating And Feedback': {
    icon: require('@lobehub/fluent-emoji-3d/assets/1f44d.webp'),
    name: 'Rating And Feedback',
  },
};

export const useUserGuideNavigationType = () =>
  useV3Selector((state): ProductMix => {
    const locations = selectUserCompanyInfoAssignedLocations(state);
    if (!locations.some(({ isPantrioLocation }) => isPantrioLocation)) return URL_PRODUCT_TYPES.refectra;
    return locations.some(({ isCateringLocation }) => isCateringLocation)
      ? URL_PRODUCT_TYPES.combira
      : URL_PRODUCT_TYPES.pantrio;
  });
