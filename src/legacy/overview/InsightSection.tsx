import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';

import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Carousel } from '../widgets/Carousel';
import { SectionHeader } from '../widgets/headers';

export interface SectionProps {
  /** The account's id, for analytics. */
  userId: number | null;
}

interface InsightSectionProps extends SectionProps {
  title: string;
  /** The content of each card, by its name in analytics events. */
  cards: Record<string, ReactNode>;
}

/** A section with cards that the user can swipe. Each swipe sends an event with the name of the previous card. */
export function InsightSection({ title, cards, userId }: InsightSectionProps) {
  const track = useTrackAnalytics();
  const [activeIndex, setActiveIndex] = useState(0);
  const names = Object.keys(cards);
  const logSwipe = (swipeDirection: string) =>
    void track(EVENTS_TO_LOG_TO_FIREBASE.swipesOnSummaryPage, {
      userId,
      swipeDirection,
      swipedOn: names[activeIndex],
    });
  return (
    <>
      <SectionHeader>{title}</SectionHeader>
      <Carousel logSwipeEvent={logSwipe} setCarouselActiveIndex={setActiveIndex} size={names.length}>
        {names.map((name) => (
          <Card key={name} style={styles.card}>
            {cards[name]}
          </Card>
        ))}
      </Carousel>
    </>
  );
}

const styles = StyleSheet.create({ card: { flexGrow: 1, overflow: 'hidden' } });
