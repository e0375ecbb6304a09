export { AfterPregnancyMode } from './AfterPregnancyMode';
export { BeforePregnancyMode } from './BeforePregnancyMode';
export { Empty } from './Empty';
export { HomePregnancyMode } from './HomePregnancyMode';
export { PartnerEmpty } from './PartnerEmpty';
