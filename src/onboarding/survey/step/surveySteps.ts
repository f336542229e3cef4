/** The profile builder's steps. The first is the account's creation; the wizard shows the others. */
export const surveySteps = [
  { index: 0, title: '1. Let’s get your account info', subSteps: false, subSteptitle: '' },
  {
    index: 1,
    title: '2a. Any dietary restrictions?',
    subSteps: true,
    subSteptitle: '2b. Any allergen restrictions?',
  },
  {
    index: 2,
    title: '3a. How much do you typically eat?',
    subSteps: true,
    subSteptitle: '3b. What’s your budget?',
  },
  { index: 3, title: '4. Build Your Flavor Profile', subSteps: false, subSteptitle: '' },
  {
    index: 4,
    title: '5. Savorix matched you with these items, tap what we got right',
    subSteps: true,
    subSteptitle: 'You’re done!',
  },
] as const;

/** The wizard's headings by name. The heading says which view shows. */
export const HEADINGS = {
  dietary: surveySteps[1].title,
  allergen: surveySteps[1].subSteptitle,
  portion: surveySteps[2].title,
  budget: surveySteps[2].subSteptitle,
  filteredItem: surveySteps[3].title,
  recommendedItem: surveySteps[4].title,
  done: surveySteps[4].subSteptitle,
} as const;

export type Heading = (typeof HEADINGS)[keyof typeof HEADINGS];

/** The props that the wizard passes to every step. */
export interface StepProps {
  /** From 1 to 5; the result is 5. */
  activeStepIndex: number;
  heading: Heading;
  /** Opens the first view of the next step. */
  nextStep: () => void;
  /**
   * Opens the last view of the previous step. The first step returns to the screen from which the wizard was opened.
   */
  previousStep: () => void;
  /** Changes the view inside a step. */
  setStepHeading: (heading: Heading) => void;
  /** Asks whether the user wants to leave the wizard. */
  toggleModal: () => void;
}
