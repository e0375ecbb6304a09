export const fa = {
  BUTTON: 'اینجاییم!',
};
