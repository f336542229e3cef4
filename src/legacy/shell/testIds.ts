/** The test identifier of a control with a visible title: "Meal Calendar" gives "id-mealcalendar". */
export const buildTestIdFromText = (text: string): string => `id-${text.replaceAll(' ', '').toLowerCase()}`;
