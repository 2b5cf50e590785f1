export const pictures = `
tile/jdc-analyse.png                    52x48   tile       sky     car
tile/jsy-analyse.png                    52x48   tile       amber   steering-wheel
tile/highoccur-analyse.png              52x48   tile       red     flame
tile/drunkdriving-analyse.png           52x48   tile       violet  glass-full
tile/wffx.png                           52x48   tile       sky     car

analyse/jdc.png                         47x44   tile       sky     car
analyse/jsy.png                         47x44   tile       amber   steering-wheel
analyse/gaofa.png                       47x44   tile       red     flame
analyse/jiujia.png                      47x44   tile       violet  glass-full
analyse/highviolationlistitem.png       17x23   plain      action  map-pin
2.0/analyse/highviolationlistitem.png   12x20   plain      faint   chevron-right
2.0/analyse/guide.png                   24      plain      action  info-circle
`;
