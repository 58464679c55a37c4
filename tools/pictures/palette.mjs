// The colours that every picture shares.
export const ink = '#4a2412';
export const rim = '#fff4dc';  // around items, so that they stand out from any ground
export const gold = ['#fff3b8', '#f9cd55', '#d08a2c'];
export const cream = '#fff8e6';
export const parchment = '#fbe9c6';
export const sand = '#e9c98f';
export const night = ['#4a4689', '#2f2b5e'];

// Face (light, dark), rim and lip of what comes in several colours.
export const hues = {
  blue: ['#eefaff', '#9ad6ff', '#3d93ee', '#1c58b4'],
  green: ['#f7ffe4', '#c3f08a', '#63bf36', '#2f7d1c'],
  grey: ['#ffffff', '#d5d9dd', '#98a1a9', '#5c666e'],
  red: ['#fff3ee', '#ffbaa6', '#ee6248', '#a92c1c'],
  yellow: ['#fffbe0', '#ffdc72', '#f2a32a', '#a9621a'],
};

// Items from the plainest to the highest rank.
export const ranks = ['#b4bac6', '#5fcf6a', '#4aaef0', '#b268ee', '#f8c22e', '#f5823a', '#ec4040'];

// Metal, wood, water, fire, earth.
export const elements = ['#a8b4c4', '#5ab83a', '#3f95f0', '#f0583a', '#c88a42'];
