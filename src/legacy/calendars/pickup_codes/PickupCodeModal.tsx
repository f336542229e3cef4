import { StyleSheet } from 'react-native';

import { inBackground } from '@/core/http/inBackground';
import { formatDate } from '@/core/values/dates';
import { useLingering } from '@/ui/overlays/overlayMotion';
import { PageDrawer } from '@/ui/overlays/PageDrawer';
import { useReload } from '@/ui/pages/useReload';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import {
  getAdminPickupCodes,
  setAdminPickupCodeModalVisible,
} from '../../state/pantrio/calendar/pickupCodesOperations';
import { selectPickupCodesModalState } from '../../state/pantrio/pantrioSelectors';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { MARGIN } from '../../widgets/spacing';
import { Filters } from './Filters';
import { Header, TITLE } from './Header';
import { ListView } from './ListView';
import { usePickupCodeModalContentState } from './usePickupCodeModalContentState';
import { UserSpecificPickupCodeList } from './UserSpecificPickupCodeList';

/** The sheet in which an administrator finds any box of a day. The store decides whether it is open. */
export function PickupCodeModal() {
  const isVisible = useLegacySelector((state) => selectPickupCodesModalState(state).isVisible);
  return useLingering(isVisible) ? <Sheet isVisible={isVisible} /> : null;
}

function Sheet({ isVisible }: { isVisible: boolean }) {
  const dispatch = useLegacyDispatch();
  // Read outside the drawer: closing clears the store at once, but the drawer keeps its last content while it slides
  // away.
  const state = usePickupCodeModalContentState();
  const { date, selectedUser, showList, view } = state;
  const hideModal = () => dispatch(setAdminPickupCodeModalVisible({ isVisible: false }));
  useReload(isVisible, () => date && dispatch(inBackground(getAdminPickupCodes(date))));
  return (
    <PageDrawer hideCloseButton isVisible={isVisible} label={TITLE} onClose={hideModal}>
      <Header hideModal={hideModal} selectedUser={selectedUser} showList={showList} view={view} />
      {view !== 'filters' && date && <Text style={styles.day}>{formatDate(date, 'ddd, M/D')}</Text>}
      {view === 'list' && <ListView {...state} />}
      {view === 'filters' && <Filters {...state} />}
      {view === 'user' && <UserSpecificPickupCodeList meals={selectedUser.meals} />}
    </PageDrawer>
  );
}

const styles = StyleSheet.create({
  day: { ...textStyles.heading, paddingBottom: 8, paddingHorizontal: MARGIN, paddingTop: 12 },
});
