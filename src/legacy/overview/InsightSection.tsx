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
  /** Each card's content under the name that analytics knows it by, in their order. */
  cards: Record<string, ReactNode>;
}

/** A section of cards to swipe through. A swipe is reported with the card that it left. */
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
