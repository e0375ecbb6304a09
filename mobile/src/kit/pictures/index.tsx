import { Button } from '@mirvela/ui/src/basics/Button';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useState } from 'react';
import { KitPage } from '../KitPage';
import { Loading } from './Loading';
import { LongList } from './LongList';
import { Rows } from './Rows';
import { Values } from './Values';

export default function Pictures() {
  const [showsList, setShowsList] = useState(false);
  return (
    <ThemeProvider>
      {showsList ? (
        <LongList onLeave={() => setShowsList(false)} />
      ) : (
        <KitPage title="pictures">
          <Button label="هزار ردیف" onPress={() => setShowsList(true)} />
          <Loading />
          <Values />
          <Rows />
        </KitPage>
      )}
    </ThemeProvider>
  );
}
