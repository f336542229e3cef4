/** A buffet's head count and price are shown as they were sent, which may be "20-25" and "$15.50". */
type Figure = number | string | null | undefined;

export const isBooked = (figure: Figure): boolean => figure !== undefined && Number(figure) !== 0;

export const inDollars = (price: Figure): string => String(price).replace(/^\$?/, '$');
