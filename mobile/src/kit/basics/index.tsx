import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { KitPage } from '../KitPage';
import { Buttons } from './Buttons';
import { Choices } from './Choices';
import { Displays } from './Displays';
import { Presses } from './Presses';
import { Sections } from './Sections';
import { Steppers } from './Steppers';
import { Strips } from './Strips';
import { Updates } from './Updates';

export default function Basics() {
  return (
    <ThemeProvider>
      <KitPage title="basics">
        <Presses />
        <Buttons />
        <Choices />
        <Steppers />
        <Sections />
        <Strips />
        <Updates />
        <Displays />
      </KitPage>
    </ThemeProvider>
  );
}
