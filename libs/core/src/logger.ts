export const Logger = {
  /** Prints a picture of a rabbit and the app's name to the console when the app starts. */
  funny(name: string) {
    console.info(`\n   (\\_/)\n   ( •.•)  ${name}\n   / >🌸\n`);
  },
};
