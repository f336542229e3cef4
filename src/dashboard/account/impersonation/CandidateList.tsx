import type { ReactElement } from 'react';
import { FlatList, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import type { ImpersonationCandidate } from './impersonationApi';

export const IMPERSONATION_NOTICE =
  "Please choose a user to impersonate. You will be logged in as that user. In order to switch back to your account, you'll need to exit impersonating and log in back as yourself.";

interface CandidateListProps {
  contentContainerStyle: StyleProp<ViewStyle>;
  renderUser: (user: ImpersonationCandidate) => ReactElement;
  /** Scrolls with the rows. If it stood still, the keyboard would leave no space for them. */
  search: ReactElement;
  /** Null before the first answer. */
  users: ImpersonationCandidate[] | null;
}

/** The users that a search has found. Both interfaces use this list. */
export function CandidateList({ contentContainerStyle, renderUser, search, users }: CandidateListProps) {
  return (
    <FlatList
      automaticallyAdjustKeyboardInsets
      contentContainerStyle={contentContainerStyle}
      data={users}
      keyboardShouldPersistTaps="handled"
      keyExtractor={({ id }) => id}
      ListEmptyComponent={users && <Text style={styles.nobody}>No users found</Text>}
      ListHeaderComponent={search}
      renderItem={({ item }) => renderUser(item)}
      showsVerticalScrollIndicator={false}
      windowSize={5}
    />
  );
}

const styles = StyleSheet.create({
  nobody: { ...textStyles.lead, color: colors.secondary.s600, marginTop: 24, textAlign: 'center' },
});
