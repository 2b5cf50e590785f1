/**
 * Lists the icons and pictures for a user's own pages. All pictures use ready styles, so there is
 * no scene to keep in step. The short name receipt stands for the drawing receipt-yuan, the name
 * that the tile row in pictures uses directly.
 */
export const icons = `
alert-circle
car
chevrons-left
circle-check
circle-x
clock
credit-card
id
info-circle
login
pencil
plus
receipt=receipt-yuan
shield-check
trash
umbrella
message
`;

/**
 * The three ss pictures share the size 63, so one can replace another without moving the layout:
 * the first is a faint ring, and the other two are the same dot in different colours. They carry a
 * dash because they hold no glyph.
 */
export const pictures = `
tile/user_myBusiness_info_clwz.png      52x48   tile       sky     car
tile/user_myBusiness_info_clbx.png      52x48   tile       green   umbrella
tile/user_myBusiness_info_etc.png       52x48   tile       teal    credit-card-pay
tile/user_myBusiness_info_jsz.png       52x48   tile       amber   id
tile/user_myBusiness_info_jtwf.png      52x48   tile       red     receipt-yuan
tile/user_myBusiness_info_xxmf.png      52x48   tile       teal    school
tile/user_myBusiness_info_preorder.png  52x48   tile       violet  shopping-cart

user/gesturepassword/touxiang.png       52x49   soft       sky     user
user/gesturepassword/ss01.png           63      ring       faint   -
user/gesturepassword/ss02.png           63      dot        action  -
user/gesturepassword/ss03.png           63      dot        red     -
user/03.png                             24      plain      sky     car
user/04.png                             24      plain      amber   id
user/carList/chetubiao.png              36      soft       sky     car
user/carList/saveCarB.png               20      plain      faint   device-floppy
`;
