/** How a step reaches the store that the wizard runs in, which may be either interface's. */

import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { createContext, use } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import type { SurveyOperations } from '@/dashboard/data/survey/surveyOperations';
import type { SurveyStoreState } from '@/dashboard/data/survey/surveySlice';

export const useSurveySelector = useSelector.withTypes<SurveyStoreState>();
export const useSurveyDispatch =
  useDispatch.withTypes<ThunkDispatch<SurveyStoreState, undefined, UnknownAction>>();

export const SurveyOperationsContext = createContext<SurveyOperations | null>(null);

/** The operations that the interface has passed to the wizard. */
export function useSurveyOperations(): SurveyOperations {
  const operations = use(SurveyOperationsContext);
  if (!operations) throw new Error('A step of the profile builder needs the wizard around it.');
  return operations;
}
