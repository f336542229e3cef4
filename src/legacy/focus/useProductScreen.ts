import {
  type NavigationProp,
  type RouteProp,
  useIsFocused,
  useNavigation,
  useRoute,
} from '@react-navigation/core';
import { useEffect, useState } from 'react';

import type { LegacyRoutes } from '@/core/navigation/navigation';
import { selectHeader, selectLocation, selectProductContext } from '../state/app/header';
import { mobile_change_context_location, setLocation } from '../state/app/location';
import { type LegacyLocation, type Product, selectProductRecord } from '../state/app/user';
import { type LegacyState, type LegacyThunk, useLegacyDispatch, useLegacySelector } from '../state/store';

/** All screens whose links can contain a location have these parameters. */
export type LinkedRoute = RouteProp<LegacyRoutes, 'PantrioCalendar'>;
export type LinkedNavigation = NavigationProp<LegacyRoutes, 'PantrioCalendar'>;

export const UNKNOWN_LOCATION_MESSAGE =
  'Something went wrong. Please make sure you have selected the correct location on your app';

export const selectLinkedLocation = (
  state: LegacyState,
  product: Product,
  locationId: number | string | null | undefined,
) =>
  selectProductRecord(state, product)?.company.locations.find(
    ({ id }) => id === Number.parseInt(String(locationId), 10),
  );

const switchLocation =
  (product: Product, location: LegacyLocation): LegacyThunk =>
  (dispatch, getState) =>
    dispatch(setLocation({ ...selectHeader(getState()).location, [product]: location }));

/**
 * When the screen gets the focus, makes its product the active one. Returns true once this is done, as long as the
 * screen has the focus.
 */
export function useActiveProduct(product: Product): boolean {
  const dispatch = useLegacyDispatch();
  const isActive = useLegacySelector((state) => selectProductContext(state) === product);
  const hasLocation = useLegacySelector((state) => selectLocation(state, product) !== null);
  const isShown = useIsFocused() && hasLocation;
  useEffect(() => {
    if (isShown) dispatch(mobile_change_context_location(product));
  }, [dispatch, isShown, product]);
  return isShown && isActive;
}

/**
 * Prepares a screen of one product. When it gets the focus, its product becomes the active one. If the route has a
 * `locationId`, the app switches to that location once.
 */
export function useProductScreen(product: Product) {
  const dispatch = useLegacyDispatch();
  const navigation = useNavigation<LinkedNavigation>();
  const linkedId = useRoute<LinkedRoute>().params?.locationId || undefined;
  const isFocused = useIsFocused();
  const isActive = useActiveProduct(product);
  const locationId = useLegacySelector((state) => selectLocation(state, product)?.id);
  const linked = useLegacySelector((state) => selectLinkedLocation(state, product, linkedId));
  const hasLink = isActive && linkedId !== undefined;
  const locationToSwitchTo = hasLink && linked?.id !== locationId ? linked : undefined;
  const isLinkUsed = hasLink && !locationToSwitchTo;

  const [link, setLink] = useState({ count: 0, isUnknown: false });
  const forgetUnknownLocation = () => setLink({ ...link, isUnknown: false });
  const [last, setLast] = useState({ isFocused, isLinkUsed: false });
  if (last.isFocused !== isFocused || last.isLinkUsed !== isLinkUsed) {
    setLast({ isFocused, isLinkUsed });
    if (isLinkUsed) setLink({ count: link.count + 1, isUnknown: !linked });
    else if (isFocused && !last.isFocused) forgetUnknownLocation();
  }

  useEffect(() => {
    if (locationToSwitchTo) void dispatch(switchLocation(product, locationToSwitchTo));
  }, [dispatch, locationToSwitchTo, product]);

  // Remove the parameter only after the switch. Until then it keeps the screen from loading the old location.
  useEffect(() => {
    if (!isLinkUsed) return;
    navigation.setParams({ locationId: undefined, ...(!linked && { findMyOrder: undefined }) });
  }, [isLinkUsed, linked, navigation]);

  return {
    /** The screen can load: it has the focus, its product is active and its location is known. */
    isReady: isActive && linkedId === undefined && !link.isUnknown,
    /** The id of the product's chosen location. */
    locationId,
    /** How many links have set a location. As an input of the set-up, a new count makes it run again. */
    linkCount: link.count,
    /** The last link contained a location that the user doesn't have. Reset on the next visit or link. */
    isLocationUnknown: link.isUnknown,
    forgetUnknownLocation,
  };
}
