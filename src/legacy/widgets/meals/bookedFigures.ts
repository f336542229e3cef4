/** A buffet's number of people or its price. Shown as the backend sends it, for example "20-25" or "$15.50". */
type Figure = number | string | null | undefined;

export const isBooked = (figure: Figure): boolean => figure !== undefined && Number(figure) !== 0;

export const inDollars = (price: Figure): string => String(price).replace(/^\$?/, '$');
