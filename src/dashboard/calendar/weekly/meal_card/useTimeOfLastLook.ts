import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { onReturn } from '@/platform/absence';

/** When the view was first drawn, its screen regained the focus, or the application returned. It doesn't tick. */
export function useTimeOfLastLook(): number {
  const navigation = useNavigation();
  const [time, setTime] = useState(Date.now);
  useEffect(() => {
    const look = () => setTime(Date.now());
    const stops = [navigation.addListener('focus', look), onReturn(look)];
    return () => stops.forEach((stop) => stop());
  }, [navigation]);
  return time;
}
