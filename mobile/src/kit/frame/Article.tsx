import { Place } from './Place';

export const Article = Place;
