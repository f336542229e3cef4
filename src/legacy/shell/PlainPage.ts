/**
 * A component that renders nothing, whatever props it is given.
 */
export const PlainPage = () => null;
