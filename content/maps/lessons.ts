/** For first levels: two layers of 18 blocks in all, so small that they can't be lost. Nobody takes one face for another. */
export const lessons = [
  {
    // strawberry, star, blueberries
    faces: [4, 2, 11],
    picture: `
 ##  ##
########
 ######
  ####
   ##`,
  },
  {
    // tulip, avocado, doughnut
    faces: [5, 7, 3],
    picture: `
  ####
########
########
   ##
   ##`,
  },
  {
    // star, cupcake, blueberries
    faces: [2, 6, 11],
    picture: `
##  ##  ##
##########
 ########`,
  },
  {
    // watermelon, lemon, rocket
    faces: [10, 16, 8],
    picture: `
   ##
  ####
 ######
########
 ##  ##`,
  },
  {
    // strawberry, lemon, doughnut
    faces: [4, 16, 3],
    picture: `
  ####
 ######
 ######
  ####
   ##
   ##`,
  },
  {
    // avocado, star, tulip
    faces: [7, 2, 5],
    picture: `
   ##
  ####
 ######
########
   ##
   ##`,
  },
];
