/**
 * Lists the icons and pictures for a page of tiles and reminders, and draws one small line of
 * lettering. The tiles share a size of 52x48 and differ in colour and glyph, so a new tile needs
 * only a row. The single scene row leads to maker in scenes.
 */
export const icons = `
share=share-3
trash
wifi-off
`;

/**
 * The last column holds drawing names, not the short names of icons: sharing is written share-3 in
 * such a column, while the icon list calls it share. The paths are keys as well, so odd spellings
 * like defalutremind must stay as whatever loads the picture writes them.
 */
export const pictures = `
tile/btn-jtwfcx.png                     52x48   tile       sky     car
tile/btn-jszywbl.png                    52x48   tile       amber   id
tile/btn-etc.png                        52x48   tile       teal    credit-card-pay
tile/btn-jjggxx.png                     52x48   tile       green   news
tile/btn-xcjl.png                       52x48   tile       violet  video
tile/btn-rbcx.png                       52x48   tile       sky     umbrella
tile/btn-kckp.png                       52x48   tile       amber   map-pin-check
tile/btn-hljs.png                       52x48   tile       teal    steering-wheel
tile/btn-ycdz.png                       52x48   tile       red     car-crash
tile/btn-xxgz.png                       52x48   tile       violet  road-off
tile/btn-ssp.png                        52x48   tile       red     camera-pin
tile/btn-xxmf.png                       52x48   tile       teal    school
tile/btn-jhhsj.png                      52x48   tile       sky     qrcode
tile/btn-wzcx.png                       52x48   tile       green   current-location
tile/btn-gjhf.png                       52x48   tile       violet  route
tile/btn-clnj.png                       52x48   tile       green   clipboard-check
tile/btn-jszhz.png                      52x48   tile       amber   calendar-repeat
tile/btn-jtzx.png                       52x48   tile       red     speakerphone
tile/btn-cjg.png                        52x48   tile       sky     building-bank

guide/maker.svg                         183x10  scene      -       maker

remind/head.png                         36      soft       sky     car
remind/violationservice.png             44      soft       sky     car
remind/licenseservice.png               44      soft       amber   id
remind/carservice.png                   44      soft       green   car-garage
remind/otherservice.png                 44      soft       violet  apps
remind/defalutremind.png                44      soft       teal    bell

`;

export const scenes = {
  // Takes no size, so its numbers fit only the 183x10 of its row. The lettering starts at x = 62
  // and textLength holds it to 59 whatever font is found, so it ends at 121. That leaves gaps of
  // 10 to the rules, which end at 52 and begin again at 131. All of it is white with no background
  // of its own, so it needs a dark surface behind it.
  maker: () =>
    `<g fill="#fff"><rect y="4.5" width="52" height="1" opacity=".6"/><rect x="131" y="4.5" width="52" height="1" opacity=".6"/>` +
    `<text x="62" y="9" font-family="system-ui, sans-serif" font-size="11" font-weight="700" textLength="59">KAVRU</text></g>`,
};
