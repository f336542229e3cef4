/**
 * What each picture of the guide shows and says. The order of the notes sets their numbers, so list them from top to
 * bottom.
 */

import type { Locator } from '@playwright/test';

import type { GuideName, ProductMix } from '../../src/dashboard/account/guide/guideTabs';
import { calendar, drawer, endOfSchedule, lunchOn, mealReview, type Road, schedule } from './roads';

/** If several controls match, the first one is used. */
type Control = (screen: Locator) => Locator;

export interface Note {
  says: string;
  /** All these controls get one ring around them. */
  at: Control[];
  /** The product mixes that have this control. All of them by default. */
  only?: ProductMix[];
  /** The number is in the nearer margin by default. These two move it if its line would cross something. */
  side?: 'left' | 'right';
  isNumberInside?: boolean;
}

export interface Topic {
  heading: string;
  lead: string;
  road: Road;
  /** For a screen that needs more or less room than the usual phone has. */
  screenHeight?: number;
  notes: Note[];
}

const byRole =
  (role: Parameters<Locator['getByRole']>[0]) =>
  (name: string | RegExp): Control =>
  (screen) =>
    screen.getByRole(role, { exact: true, name });
const [button, checkbox, image] = [byRole('button'), byRole('checkbox'), byRole('img')];
const text =
  (content: string | RegExp): Control =>
  (screen) =>
    screen.getByText(content, { exact: true });

const WITH_ORDERS: ProductMix[] = ['pantrio', 'combira'];
/** The first dish of today, for each mix. */
const FIRST_NAMES = '(Slow Pork Carnitas|Lemon Ricotta|Coconut Chickpea)';
const FIRST_DISH = new RegExp(`^${FIRST_NAMES}`);

const days = [button(/^Monday 03/), button(/^Sunday 03/)];
const faces = [button('Sad face'), button('Happy face')];
const thumbs = [button(/^Dislike /), button(/^Like (?!All|your)/)];
// The heart of the dish, not the one of its restaurant.
const heart = [button(new RegExp(`^(Add|Remove) ${FIRST_NAMES}`))];
const partners = [byRole('toolbar')(/^Partners/)];
const productSwitch: Note = {
  says: 'Switch between Pantrio boxes, which you order, and the Refectra buffet.',
  at: [button(/^Pantrio selected/)],
  only: ['combira'],
};
const notTried: Note = {
  says: 'Skipped this buffet? Check the box instead of rating it.',
  at: [checkbox("Didn't try this menu"), text("Didn't try this menu")],
  only: ['refectra'],
};

export const TOPICS: Record<GuideName, Partial<Record<string, Topic>>> = {
  Calendar: {
    Overview: {
      heading: 'Your meals, day by day',
      lead: 'See what is served at your office.',
      road: calendar(),
      notes: [
        { says: 'Tap a day to see its meals.', at: days },
        productSwitch,
        {
          says: 'Open the full menu to see all the dishes of a meal in one list.',
          at: [button('View Full Menu')],
        },
        {
          says: 'Tap Order to get a dish. There is no checkout.',
          at: [button(/^Order /)],
          side: 'left',
          isNumberInside: true,
          only: WITH_ORDERS,
        },
        {
          says: 'Swipe sideways through the dishes. There is nothing to order: just come to the buffet.',
          at: [...heart, button(FIRST_DISH), text('Corn')],
          only: ['refectra'],
        },
      ],
    },
    'Schedule and Locations': {
      heading: 'Choose what you see',
      lead: 'Tap the button at the top right of the calendar.',
      road: drawer(/^View menus by/),
      screenHeight: 720,
      notes: [
        { says: 'Change your office days.', at: [button('Edit schedule')] },
        {
          says: 'My Schedule follows your office days. My Locations shows an office’s meals on every day.',
          at: [button(/^My Locations\//)],
        },
        { says: 'See one day at a time, or the whole week.', at: [button(/^Daily View\//)] },
        { says: 'Tap Apply to change the calendar.', at: [button('Apply')] },
      ],
    },
    'Meal Calendar Navigation': {
      heading: 'Find a day or a dish',
      lead: 'It all starts at the top of the calendar.',
      road: calendar(/^Thursday 03\/12/),
      notes: [
        { says: 'Go back or ahead by a week.', at: [button('Previous week'), button('Next week')] },
        {
          says: 'Jump to a date, or filter the dishes.',
          at: [button('Pick a date'), button('Filters')],
          side: 'left',
          isNumberInside: true,
        },
        {
          says: 'Each letter is a meal, such as L for lunch. It turns green once you have ordered.',
          at: days,
          only: WITH_ORDERS,
        },
        {
          says: 'Each letter is a meal, such as L for lunch. Gray days are not on your schedule.',
          at: days,
          only: ['refectra'],
        },
        { says: 'Show only one restaurant or cuisine.', at: partners, only: WITH_ORDERS },
      ],
    },
    'Menu Item Details': {
      heading: 'Get to know a dish',
      lead: 'Tap a dish in the calendar to open its details.',
      road: drawer(FIRST_DISH),
      screenHeight: 860,
      notes: [
        { says: 'Tap the heart to make it a favorite.', at: heart },
        {
          says: 'The Savorix score tells how well others liked it.',
          at: [image(/^Savorix score/)],
          only: WITH_ORDERS,
        },
        {
          says: 'The restaurant can be a favorite too.',
          at: [text('Casa Tamarindo'), button('Add Casa Tamarindo to favorites')],
          only: ['refectra'],
        },
        {
          says: 'See which diets it suits and which allergens it contains.',
          at: [text(/^(DF|TNF)$/), text(/^(Corn|Egg, Milk, Wheat|Coconut, Mustard)$/)],
        },
        { says: 'Order it right here.', at: [button(/^Order /)], only: WITH_ORDERS },
      ],
    },
    'Order Summary': {
      heading: 'See what you owe',
      lead: 'On a day with orders, tap the total at the bottom of the calendar.',
      road: drawer(/^Thursday 03\/12/, /^Daily Total/),
      screenHeight: 600,
      notes: [
        { says: 'Your dishes are listed meal by meal.', at: [text(/^2x \w/)], side: 'right' },
        { says: 'This is the part that your company pays.', at: [text('Company Paid'), text('$16.80')] },
        { says: 'The rest is what you owe for the day.', at: [text(/^Daily Total/), text('$7.20')] },
      ],
    },
  },
  'Meal Details': {
    Overview: {
      heading: 'One meal, every dish',
      lead: 'Tap View Full Menu in the calendar to get here.',
      road: lunchOn('2026-03-10'),
      notes: [
        { says: 'Filter the dishes to suit your diet.', at: [button('Filters')] },
        {
          says: 'Step to the previous or the next meal.',
          at: [button('Previous meal service'), button('Next meal service')],
        },
        productSwitch,
        {
          says: 'Make the restaurant a favorite.',
          at: [checkbox(/^Favorite: /)],
          only: ['refectra', 'pantrio'],
        },
        { says: 'Show only one restaurant or cuisine.', at: partners, only: WITH_ORDERS },
      ],
    },
    'Future Meal': {
      heading: 'Before the meal',
      lead: 'See what is coming, days ahead.',
      road: lunchOn('2026-03-16'),
      notes: [
        {
          says: 'See how many dishes you have ordered, and how much of your subsidy is used.',
          at: [button(/of the subsidy used$/)],
          only: WITH_ORDERS,
        },
        { says: 'Tell us how you like the menu.', at: [button(/^Like your menu choices/)] },
        { says: 'Order before this deadline.', at: [image(/^Order by/)], only: WITH_ORDERS },
        { says: 'Tap the plus to order a dish.', at: [button(/^Order /)], only: WITH_ORDERS },
        { says: 'Tap the heart to make a dish a favorite.', at: heart, only: ['refectra'] },
        {
          says: 'Check diets and allergens before you go to the buffet.',
          at: [image('Dairy Free'), text(/^Contains: /), text('Corn')],
          only: ['refectra'],
        },
      ],
    },
    'Past Meal': {
      heading: 'After the meal',
      lead: 'Once a meal is served, its page is for ratings.',
      road: lunchOn('2026-03-03'),
      notes: [
        {
          says: 'The meal’s score shows once you rate a dish. Tap it for your colleagues’ reviews.',
          at: [button(/Savorix score/)],
        },
        { says: 'Restaurants that you ordered from come first.', at: partners, only: WITH_ORDERS },
        notTried,
        { says: 'Choose a face to say how it was.', at: faces },
        { says: 'Give each dish a thumb up or down.', at: thumbs },
      ],
    },
  },
  'Schedule Settings': {
    Overview: {
      heading: 'Set your office days',
      lead: 'Your calendar follows this schedule.',
      road: schedule,
      screenHeight: 880,
      notes: [
        { says: 'Choose the office where you work most often.', at: [button(/^Primary location/)] },
        {
          says: 'Choose which menu comes first when a meal has both Refectra and Pantrio.',
          at: [button(/^Refectra\/Pantrio/)],
          only: ['combira'],
        },
        { says: 'Tap the days on which you come in.', at: [button('M, Monday'), button('Su, Sunday')] },
        { says: 'Tap Save after a change.', at: [button('Save')] },
      ],
    },
    'Schedule Settings': {
      heading: 'Hours and days away',
      lead: 'Scroll down to fine-tune each office day.',
      road: endOfSchedule,
      notes: [
        {
          says: 'If you have several offices, choose one for each day.',
          at: [button(/^Location on Thursday/)],
        },
        { says: 'In for part of the day? Set your hours.', at: [button(/^Hours on Friday/)] },
        { says: 'Add vacations and other days away.', at: [button('Select Out Of Office Days')] },
        { says: 'Tap Save, and your calendar follows.', at: [button('Save')] },
      ],
    },
  },
  'Rating And Feedback': {
    Overview: {
      heading: 'Say what you liked',
      lead: 'Your ratings help shape the next menus.',
      road: calendar(/^Monday 03\/09/),
      screenHeight: 740,
      notes: [
        { says: 'Open a past day to rate its meals.', at: [button(/^Monday 03/)] },
        {
          says: 'Open the full menu to rate the whole meal and read your colleagues’ reviews.',
          at: [button('View Full Menu')],
        },
        {
          says: 'See how others rated a dish, and add your own thumb up or down.',
          at: [image(/^\d+ dislikes?$/), ...thumbs],
        },
      ],
    },
    'Rate Overall Menu Options': {
      heading: 'Rate the menu',
      lead: 'Tap “Like your menu choices?” on a meal that is still to come.',
      road: drawer(/^Like your menu choices/),
      notes: [
        {
          says: 'List only the dishes that match your diet.',
          at: [text('Dietary Matches'), byRole('switch')('Dietary Matches')],
          only: WITH_ORDERS,
        },
        { says: 'Like all the dishes with one tap.', at: [button('Like All')] },
        { says: 'Thumbs up for what you want to see again, thumbs down for what you don’t.', at: thumbs },
        { says: 'Tap Done whenever you like. Each thumb is saved at once.', at: [button('Done')] },
      ],
    },
    'Rating Your Meal': {
      heading: 'Rate your meal',
      lead: 'After a meal, we ask you how it was.',
      road: mealReview,
      notes: [
        {
          says: 'Step through the meals that wait for a rating, both Pantrio and Refectra.',
          at: [button('Next meal to rate')],
          only: ['combira'],
        },
        notTried,
        { says: 'Choose a face to say how it was.', at: faces },
        { says: 'Add a comment if you like.', at: [byRole('textbox')('Tell us about your experience')] },
        { says: 'Rate each dish that you ordered.', at: thumbs, only: WITH_ORDERS },
        { says: 'Rate the dishes that you tried.', at: thumbs, only: ['refectra'] },
      ],
    },
  },
};
