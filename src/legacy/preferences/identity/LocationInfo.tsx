import { BuildingsIcon } from 'phosphor-react-native/src/icons/Buildings';
import { StyleSheet, View } from 'react-native';

import { limitNumber } from '@/core/values/numbers';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { selectActiveLocation } from '../../state/app/header';
import { selectLocationInfo } from '../../state/preferences/preferencesSelectors';
import { useLegacySelector } from '../../state/store';
import { RestrictedProfileBuilderWrapper } from '../../widgets/accessWrappers';
import { FailureLine } from '../../widgets/FailureLine';
import { CARD_GAP } from '../../widgets/spacing';
import { useFigures } from '../useFigures';
import type { IdentityPicture } from './Banner';
import { Byline, CateringDailyConsumption, Detail } from './details';

export const LOCATION_PICTURE: IdentityPicture = {
  Icon: BuildingsIcon,
  tones: ['#E2EFD3', '#CFE0B8'],
  foods: [
    require('@lobehub/fluent-emoji-3d/assets/1f958.webp'),
    require('@lobehub/fluent-emoji-3d/assets/1f345.webp'),
    require('@lobehub/fluent-emoji-3d/assets/1f955.webp'),
    require('@lobehub/fluent-emoji-3d/assets/1f371.webp'),
  ],
};

/** The office's expanded card, below the company's name. */
export function LocationInfo() {
  const locationName = useLegacySelector((state) => selectActiveLocation(state)?.name);
  return (
    <>
      <Byline>{locationName}</Byline>
      <RestrictedProfileBuilderWrapper>
        {() => (
          <Detail title="Avg. Daily Consumption">
            <SurveyFigures />
          </Detail>
        )}
      </RestrictedProfileBuilderWrapper>
    </>
  );
}

function SurveyFigures() {
  const { status, value: info } = useFigures(selectLocationInfo);
  if (status === 'failed') return <FailureLine canPull style={styles.failure} />;
  return (
    <>
      <CateringDailyConsumption
        ounces={{
          entree: info?.entree_oz_avg,
          salad: info?.salad_oz_avg,
          starch: info?.starch_oz_avg,
          vegetable: info?.vegetable_oz_avg,
        }}
      />
      <ProfileBuilderCompletion percent={info && limitNumber(info.survey_completion_pct ?? 0, 0, 100)} />
    </>
  );
}

/** `percent` is missing until the information has loaded. */
function ProfileBuilderCompletion({ percent }: { percent: number | undefined }) {
  return (
    <View accessible style={styles.completion}>
      <View style={styles.track}>
        <View style={[styles.fill, { width: `${percent ?? 0}%` }]} />
      </View>
      <View style={styles.figure}>
        <Text style={styles.percent}>{percent === undefined ? 'N/A' : `${percent}%`}</Text>
        <Text style={styles.label}>Employee Survey{'\n'}Completion</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  failure: { marginVertical: CARD_GAP },
  completion: { marginTop: CARD_GAP, rowGap: 8 },
  track: { backgroundColor: '#d8d8d8', borderRadius: 9, height: 14, overflow: 'hidden' },
  fill: { backgroundColor: colors.electric_lav, borderRadius: 9, height: 14 },
  figure: { alignItems: 'center', columnGap: 8, flexDirection: 'row', justifyContent: 'center' },
  percent: { ...textStyles.label, color: colors.medium_slate, fontSize: 34, lineHeight: 40 },
  label: { ...textStyles.caption, color: colors.medium_slate, lineHeight: 15 },
});
