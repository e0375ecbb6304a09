import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { DemoPage } from '../DemoPage';
import { Accordions } from './Accordions';
import { BadgesAndLoaders } from './BadgesAndLoaders';
import { ButtonStates } from './ButtonStates';
import { Buttons } from './Buttons';
import { Choices } from './Choices';
import { HorizontalScrolls } from './HorizontalScrolls';
import { NumberSelectors } from './NumberSelectors';
import { UpdateExamples } from './UpdateExamples';

export default function Basics() {
  return (
    <ThemeProvider>
      <DemoPage title="basics">
        <ButtonStates />
        <Buttons />
        <Choices />
        <NumberSelectors />
        <Accordions />
        <HorizontalScrolls />
        <UpdateExamples />
        <BadgesAndLoaders />
      </DemoPage>
    </ThemeProvider>
  );
}
