import type { Icon } from 'phosphor-react-native';
import { BuildingsIcon } from 'phosphor-react-native/src/icons/Buildings';
import { CalendarBlankIcon } from 'phosphor-react-native/src/icons/CalendarBlank';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { DetectiveIcon } from 'phosphor-react-native/src/icons/Detective';
import { ForkKnifeIcon } from 'phosphor-react-native/src/icons/ForkKnife';
import { GaugeIcon } from 'phosphor-react-native/src/icons/Gauge';
import { ReceiptIcon } from 'phosphor-react-native/src/icons/Receipt';
import { SignOutIcon } from 'phosphor-react-native/src/icons/SignOut';
import { SlidersHorizontalIcon } from 'phosphor-react-native/src/icons/SlidersHorizontal';
import { UserPlusIcon } from 'phosphor-react-native/src/icons/UserPlus';
import { ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';

import { logout } from '@/core/session/logout';
import { endImpersonation } from '@/dashboard/account/impersonation/impersonationSteps';
import { RestrictManagedUser } from '@/dashboard/common/accessWrappers';
import { InterfaceButtons } from '@/ui/buttons/InterfaceButtons';
import { ShrinkingText } from '@/ui/ShrinkingText';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { colors as kitColors, fontFamilies, textStyles } from '@/ui/theme/theme';
import {
  RestrictedGuestLocationWrapper,
  RestrictedInviteColleagueWrapper,
  RestrictedProfileBuilderWrapper,
} from '../../widgets/accessWrappers';
import { MARGIN } from '../../widgets/spacing';
import { UserIcon } from '../../widgets/UserIcon';
import { LocationPicker } from './LocationPicker';
import { PrimaryButton } from './PrimaryButton';
import { ProfileButton } from './ProfileButton';
import { type ProfileState, useProfileState } from './useProfileState';

const draw = (Drawing: Icon) => <Drawing color={colors.brand_base} size={24} />;

/** The drawer: the account, the product and the office, the pages, and the ways out. */
export function Profile() {
  const state = useProfileState();
  const { email, hasProduct, isImpersonating, isStaff, navigationHandler } = state;
  return (
    <ScrollView
      contentContainerStyle={profileStyles.content}
      showsVerticalScrollIndicator={false}
      style={profileStyles.drawer}
    >
      <TouchableOpacity
        accessibilityRole="button"
        disabled={!hasProduct}
        onPress={() => navigationHandler('MyAccount')}
        style={profileStyles.account}
        testID="id-my-account"
      >
        <UserIcon name={email} />
        <View style={profileStyles.accountTexts}>
          <Text style={profileStyles.caption}>My Account</Text>
          <ShrinkingText style={profileStyles.email}>{email}</ShrinkingText>
        </View>
        <CaretRightIcon color={colors.medium_slate} size={18} />
      </TouchableOpacity>
      {hasProduct && (
        <>
          <View style={profileStyles.choices}>
            <ProductButtons {...state} />
            <LocationPicker />
          </View>
          <PageLinks {...state} />
          <View style={profileStyles.separator} />
        </>
      )}
      {(isStaff || isImpersonating) && (
        <InterfaceButtons buttonStyle={profileStyles.interfaceButton} style={profileStyles.interfaces} />
      )}
      {isStaff && (
        <ProfileButton
          icon={draw(DetectiveIcon)}
          label="Impersonate"
          onPress={() => navigationHandler('Impersonate')}
        />
      )}
      {hasProduct && (
        <RestrictManagedUser>
          <RestrictedGuestLocationWrapper>
            {() => (
              <RestrictedInviteColleagueWrapper>
                {() => (
                  <ProfileButton
                    icon={draw(UserPlusIcon)}
                    label="Invite a colleague"
                    onPress={() => navigationHandler('InviteColleague')}
                  />
                )}
              </RestrictedInviteColleagueWrapper>
            )}
          </RestrictedGuestLocationWrapper>
        </RestrictManagedUser>
      )}
      <ProfileButton
        icon={draw(SignOutIcon)}
        label={isImpersonating ? 'Exit Impersonation' : 'Logout'}
        onPress={() => void (isImpersonating ? endImpersonation() : logout('the user has chosen it'))}
      />
    </ScrollView>
  );
}

function ProductButtons({ changeContext, context, hasCatering, hasPantrio }: ProfileState) {
  return (
    <View style={profileStyles.products}>
      {hasPantrio && (
        <PrimaryButton
          active={context === 'pantrio'}
          label="Pantrio"
          onPress={() => changeContext('pantrio')}
          style={profileStyles.product}
        />
      )}
      {hasCatering && (
        <RestrictedGuestLocationWrapper>
          {() => (
            <PrimaryButton
              active={context === 'catering'}
              label="Refectra"
              onPress={() => changeContext('catering')}
              style={profileStyles.product}
            />
          )}
        </RestrictedGuestLocationWrapper>
      )}
    </View>
  );
}

function PageLinks({ context, navigationHandler, routes }: ProfileState) {
  return (
    <>
      <RestrictedGuestLocationWrapper>
        {() => (
          <ProfileButton
            icon={draw(GaugeIcon)}
            label="Overview"
            onPress={() => navigationHandler(routes.overview)}
          />
        )}
      </RestrictedGuestLocationWrapper>
      <ProfileButton
        icon={draw(CalendarBlankIcon)}
        label="Calendar"
        onPress={() => navigationHandler(routes.calendar)}
      />
      {context === 'pantrio' && (
        <ProfileButton
          icon={draw(ReceiptIcon)}
          label="Payment History"
          onPress={() => navigationHandler('PaymentHistory')}
        />
      )}
      {context && (
        <RestrictedGuestLocationWrapper>
          {() => (
            <>
              <ProfileButton
                icon={draw(ForkKnifeIcon)}
                label="My Preference Profile"
                onPress={() => navigationHandler('IndividualPreferences')}
              />
              <ProfileButton
                icon={draw(BuildingsIcon)}
                label="Location Preferences"
                onPress={() => navigationHandler('LocationPreferences')}
              />
              <RestrictedProfileBuilderWrapper>
                {() => (
                  <ProfileButton
                    icon={draw(SlidersHorizontalIcon)}
                    label="Preference Profile Builder"
                    onPress={() => navigationHandler('PreferenceSurvey')}
                  />
                )}
              </RestrictedProfileBuilderWrapper>
            </>
          )}
        </RestrictedGuestLocationWrapper>
      )}
    </>
  );
}

const profileStyles = StyleSheet.create({
  drawer: { backgroundColor: colors.bgUnshaded },
  content: { paddingBottom: MARGIN },
  account: { alignItems: 'center', columnGap: 12, flexDirection: 'row', padding: MARGIN },
  accountTexts: { flex: 1 },
  caption: { ...textStyles.caption, color: colors.medium_slate },
  email: { color: colors.dark_charcoal, fontFamily: fontFamilies.MetricSemibold, fontSize: 20 },
  choices: { marginBottom: 12, paddingHorizontal: MARGIN, rowGap: 16 },
  products: { columnGap: 8, flexDirection: 'row' },
  product: { borderRadius: 8, flex: 1 },
  separator: { backgroundColor: colors.gray_tone, height: 1, marginVertical: 8 },
  interfaces: { marginHorizontal: MARGIN, marginVertical: 8 },
  interfaceButton: { borderColor: kitColors.secondary.s400 },
});
