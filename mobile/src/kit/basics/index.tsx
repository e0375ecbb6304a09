import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { DemoPage } from '../DemoPage';
import { Accordions } from './Accordions';
import { BadgesAndLoaders } from './BadgesAndLoaders';
import { BasketQuantityDemo } from './BasketQuantityDemo';
import { ButtonStates } from './ButtonStates';
import { Buttons } from './Buttons';
import { Choices } from './Choices';
import { HorizontalScrolls } from './HorizontalScrolls';
import { RerenderExamples } from './RerenderExamples';

export default function Basics() {
  return (
    <ThemeProvider>
      <DemoPage title="basics">
        <ButtonStates />
        <Buttons />
        <Choices />
        <BasketQuantityDemo />
        <Accordions />
        <HorizontalScrolls />
        <RerenderExamples />
        <BadgesAndLoaders />
      </DemoPage>
    </ThemeProvider>
  );
}
