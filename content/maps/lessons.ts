/**
 * For first levels: 18 blocks, so few that they can't be lost. Each `x` lies on the `o` around it and leaves half of
 * its face or more to be seen. The faces of a level look different at a glance.
 */
export const lessons = [
  {
    // a heart: strawberry, star, grapes
    faces: [4, 2, 11],
    picture: `
   x   x
  o o o o
 x   x   x

 x       x
  o     o
   x   x
    o o
     x`,
  },
  {
    // three flowers: tulip, avocado, doughnut
    faces: [5, 7, 3],
    picture: `
    o o
     x
    o o

o o     o o
 x   x   x
o o     o o
     x

     x`,
  },
  {
    // a tree: star, rocket, melon
    faces: [2, 8, 10],
    picture: `
    o o
     x


   o o o
    x x


 o o o o o
  x x x x

     x`,
  },
  {
    // bunches: teacup, tangerine, lollipop
    faces: [14, 16, 9],
    picture: `
 o o   o o
  x     x


 o o   o o
  x     x


 o o   o o
  x     x`,
  },
  {
    // a smile: strawberry, kite, star
    faces: [4, 15, 2],
    picture: `
 o o   o o
  x     x
 o o   o o


 o       o
  x     x
   o   o
    x x`,
  },
  {
    // nine pairs: avocado, moon, tangerine
    faces: [7, 13, 16],
    picture: `
  o  o  o
  x  x  x


  o  o  o
  x  x  x


  o  o  o
  x  x  x`,
  },
];
