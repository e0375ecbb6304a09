export const Logger = {
  /** A funny banner for the start of the app: prints a picture of a rabbit and the app's name to the console. */
  funny(name: string) {
    console.info(`\n   (\\_/)\n   ( •.•)  ${name}\n   / >🌸\n`);
  },
};
