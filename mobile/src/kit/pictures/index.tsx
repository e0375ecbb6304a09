import { Button } from '@mirvela/ui/src/basics/Button';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useState } from 'react';
import { KitPage } from '../KitPage';
import { ImageLoading } from './ImageLoading';
import { MediaAndSteps } from './MediaAndSteps';
import { ProductList } from './ProductList';
import { Values } from './Values';

export default function Pictures() {
  const [showsList, setShowsList] = useState(false);
  return (
    <ThemeProvider>
      {showsList ? (
        <ProductList onLeave={() => setShowsList(false)} />
      ) : (
        <KitPage title="pictures">
          <Button label="هزار ردیف" onPress={() => setShowsList(true)} />
          <ImageLoading />
          <Values />
          <MediaAndSteps />
        </KitPage>
      )}
    </ThemeProvider>
  );
}
