/*
 * Makes a story tile a quarter of the window width, with the window counted only up to the
 * container maximum.
 */
import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { useWindowDimensions } from 'react-native';

export const TILE_GAP = 5;

export const useTileSize = () => ({
  width: Math.min(useWindowDimensions().width, MAX_CONTAINER_WIDTH) * 0.25,
  aspectRatio: 0.9,
});
