/** Things that the icon set lacks, drawn like it: a grid of 256, round lines 16 wide, one soft shape behind them. */
export const household: Record<string, { soft: string; line: string } | undefined> = {
  balcony: {
    soft: '<path d="M32 144h192v72H32z"/>',
    line: '<path d="M80 144V32h96v112M128 32v112M24 144h208M24 216h208M40 144v72M84 144v72M128 144v72M172 144v72M216 144v72"/>',
  },
  barbecue: {
    soft: '<path d="M44 96h168a84 84 0 0 1-168 0z"/>',
    line: '<path d="M44 96h168a84 84 0 0 1-168 0zM92 172l-28 56M164 172l28 56M96 64c-12-16 12-24 0-40M128 64c-12-16 12-24 0-40M160 64c-12-16 12-24 0-40"/>',
  },
  blender: {
    soft: '<path d="M76 40h104l-16 112H92z"/>',
    line: '<path d="M76 40h104l-16 112H92zM92 152h72l16 72H76zM112 188h32M176 72h32v48a16 16 0 0 1-16 16h-24M108 24h40"/>',
  },
  cabinet: {
    soft: '<path d="M128 40h88v160h-88z"/>',
    line: '<rect x="40" y="40" width="176" height="160" rx="8"/><path d="M128 40v160M104 104v32M152 104v32M64 200v24M192 200v24"/>',
  },
  caravan: {
    soft: '<path d="M48 96h56v40H48z"/>',
    line: '<path d="M68 184H24V80a24 24 0 0 1 24-24h120a48 48 0 0 1 48 48v80h-92M216 184h24M48 96h56v40H48zM144 184V96h40v88"/><circle cx="96" cy="184" r="24"/>',
  },
  chimney: {
    soft: '<path d="M160 80h48v136h-48z"/>',
    line: '<path d="M160 128V80h48v90M152 80h64M24 184 128 96l104 88M48 164v52h160v-52M184 56c-16-14 16-20 0-36"/>',
  },
  curtains: {
    soft: '<path d="M40 40h64c0 72-20 120-72 136zM216 40h-64c0 72 20 120 72 136z"/>',
    line: '<path d="M24 40h208M104 40c0 72-20 120-72 136M152 40c0 72 20 120 72 136M40 40v176h24V160M216 40v176h-24V160"/>',
  },
  diamond: {
    soft: '<path d="M72 48h112l48 56H24z"/>',
    line: '<path d="M72 48h112l48 56-104 112L24 104zM24 104h208M72 48l20 56 36 112 36-112 20-56M92 104l36-56 36 56"/>',
  },
  dishwasher: {
    soft: '<path d="M40 84h176v124a16 16 0 0 1-16 16H56a16 16 0 0 1-16-16z"/>',
    line: '<rect x="40" y="32" width="176" height="192" rx="16"/><path d="M40 84h176M72 58h40M184 58h1"/><circle cx="128" cy="154" r="40"/><circle cx="128" cy="154" r="14"/>',
  },
  drill: {
    soft: '<path d="M32 56h128v56H32z"/>',
    line: '<path d="M40 56h104a16 16 0 0 1 16 16v24a16 16 0 0 1-16 16H40a8 8 0 0 1-8-8V64a8 8 0 0 1 8-8zM160 68h28v32h-28M188 84h44M52 112l-8 64M104 112l-8 64M104 132h24M32 176h80v40H32z"/>',
  },
  dryer: {
    soft: '<circle cx="128" cy="148" r="52"/>',
    line: '<rect x="40" y="32" width="176" height="192" rx="16"/><circle cx="128" cy="148" r="52"/><path d="M72 64h1M104 64h1M104 138c12-12 24 12 48 0M104 162c12-12 24 12 48 0"/>',
  },
  fence: {
    soft: '<path d="M24 108h208v64H24z"/>',
    line: '<path d="M40 216V72l20-24 20 24v144zM108 216V72l20-24 20 24v144zM176 216V72l20-24 20 24v144zM16 108h24M80 108h28M148 108h28M216 108h24M16 172h24M80 172h28M148 172h28M216 172h24"/>',
  },
  fireplace: {
    soft: '<path d="M80 216v-56a48 48 0 0 1 96 0v56z"/>',
    line: '<path d="M24 40h208v32H24zM44 72v144h168V72M80 216v-56a48 48 0 0 1 96 0v56M128 148c20 18 24 28 24 40a24 24 0 0 1-48 0c0-8 4-14 10-20 6 8 14 2 14-20z"/>',
  },
  floor: {
    soft: '<path d="M24 56h120v48H24zM88 152h144v48H88z"/>',
    line: '<path d="M24 56h208v144H24zM24 104h208M24 152h208M144 56v48M80 104v48M184 104v48M112 152v48"/>',
  },
  fridge: {
    soft: '<path d="M56 100h144v108a16 16 0 0 1-16 16H72a16 16 0 0 1-16-16z"/>',
    line: '<rect x="56" y="24" width="144" height="200" rx="16"/><path d="M56 100h144M88 54v20M88 128v36"/>',
  },
  hob: {
    soft: '<rect x="32" y="40" width="192" height="176" rx="16"/>',
    line: '<rect x="32" y="40" width="192" height="176" rx="16"/><circle cx="88" cy="92" r="20"/><circle cx="168" cy="92" r="20"/><circle cx="88" cy="160" r="20"/><circle cx="168" cy="160" r="20"/>',
  },
  hood: {
    soft: '<path d="M100 96h56l60 56H40z"/>',
    line: '<path d="M100 96V24M156 96V24M100 96h56l60 56v24H40v-24zM88 208c-8 8 8 12 0 24M128 208c-8 8 8 12 0 24M168 208c-8 8 8 12 0 24"/>',
  },
  iron: {
    soft: '<path d="M24 176c8-52 44-72 92-72h84l24 72z"/>',
    line: '<path d="M24 176c8-52 44-72 92-72h84l24 72zM24 208h204M96 104V84a24 24 0 0 1 24-24h48a32 32 0 0 1 32 32v12M112 144h48"/>',
  },
  kettle: {
    soft: '<path d="M76 92h92l20 124H56z"/>',
    line: '<path d="M76 92h92l20 124H56zM84 92a38 38 0 0 1 76 0M122 54V36M70 128 28 104l34 74M174 108h20a24 24 0 0 1 24 24v44"/>',
  },
  lawnmower: {
    soft: '<path d="M32 184v-16a40 40 0 0 1 40-40h72l24 56z"/>',
    line: '<path d="M40 184h-8v-16a40 40 0 0 1 40-40h72l24 56h-8M88 184h24M144 128l56-88h32M88 128v-24h32v24"/><circle cx="64" cy="192" r="24"/><circle cx="136" cy="192" r="24"/>',
  },
  mattress: {
    soft: '<rect x="16" y="116" width="224" height="76" rx="24"/>',
    line: '<rect x="16" y="116" width="224" height="76" rx="24"/><path d="M16 154h224M36 116V96a20 20 0 0 1 20-20h48a20 20 0 0 1 20 20v20"/>',
  },
  microwave: {
    soft: '<rect x="48" y="88" width="112" height="80" rx="8"/>',
    line: '<rect x="24" y="56" width="208" height="144" rx="16"/><rect x="48" y="88" width="112" height="80" rx="8"/><path d="M196 96h1M196 128h1M196 160h1M56 200v16M200 200v16"/>',
  },
  mirror: {
    soft: '<ellipse cx="128" cy="100" rx="60" ry="76"/>',
    line: '<ellipse cx="128" cy="100" rx="60" ry="76"/><path d="M128 176v48M84 224h88M104 96c2-20 10-32 24-36"/>',
  },
  radiator: {
    soft: '<path d="M44 64h168v120H44z"/>',
    line: '<rect x="32" y="56" width="36" height="136" rx="14"/><rect x="84" y="56" width="36" height="136" rx="14"/><rect x="136" y="56" width="36" height="136" rx="14"/><rect x="188" y="56" width="36" height="136" rx="14"/><path d="M68 88h16M120 88h16M172 88h16M68 160h16M120 160h16M172 160h16M50 192v24M206 192v24"/>',
  },
  ring: {
    soft: '<path d="M100 24h56l20 28-48 44-48-44z"/>',
    line: '<path d="M100 24h56l20 28-48 44-48-44zM80 52h96"/><circle cx="128" cy="164" r="68"/><circle cx="128" cy="164" r="40"/>',
  },
  roof: {
    soft: '<path d="M72 56h112l48 112H24z"/>',
    line: '<path d="M72 56h112l48 112H24zM48 112h160M104 56v56M152 56v56M80 112l-8 56M128 112v56M176 112l8 56M48 168v48M208 168v48"/>',
  },
  router: {
    soft: '<rect x="24" y="136" width="208" height="72" rx="16"/>',
    line: '<rect x="24" y="136" width="208" height="72" rx="16"/><path d="M64 172h1M100 172h1M184 136V96M152 84a40 40 0 0 1 64 0M128 60a72 72 0 0 1 112 0"/>',
  },
  saw: {
    soft: '<path d="M24 96h128v72z"/>',
    line: '<path d="M152 168 24 112V88h128M152 72h48a32 32 0 0 1 32 32v40a32 32 0 0 1-32 32h-48zM176 104h32v40h-32zM44 120v20l28-8v20l28-6v20l28-4v16"/>',
  },
  'smoke-alarm': {
    soft: '<path d="M48 56h160v16a48 48 0 0 1-48 48H96a48 48 0 0 1-48-48z"/>',
    line: '<path d="M24 56h208M48 56v16a48 48 0 0 0 48 48h64a48 48 0 0 0 48-48V56M112 88h32M128 152v1M92 168a52 52 0 0 0 72 0M68 196a88 88 0 0 0 120 0"/>',
  },
  table: {
    soft: '<path d="M24 80h208v32H24z"/>',
    line: '<path d="M24 80h208v32H24zM56 112l-16 96M200 112l16 96M72 160h112"/>',
  },
  tap: {
    soft: '<path d="M152 176a24 24 0 0 0 48 0c0-12-10-22-24-40-14 18-24 28-24 40z"/>',
    line: '<path d="M72 216V88a52 52 0 0 1 104 0v16M40 216h64M152 104h48M72 128H32v-24M176 140c14 16 24 26 24 38a24 24 0 0 1-48 0c0-12 10-22 24-38z"/>',
  },
  vacuum: {
    soft: '<path d="M120 200v-24a48 48 0 0 1 96 0v24z"/>',
    line: '<path d="M120 200v-24a48 48 0 0 1 96 0v24zM16 216h56M44 216 80 64c6-24 24-32 44-32 40 0 60 40 44 96M136 160h64"/><circle cx="144" cy="212" r="12"/><circle cx="192" cy="212" r="12"/>',
  },
  wardrobe: {
    soft: '<path d="M128 32h80v176h-80z"/>',
    line: '<rect x="48" y="32" width="160" height="176" rx="8"/><path d="M128 32v176M104 108v28M152 108v28M72 208v16M184 208v16"/>',
  },
  window: {
    soft: '<rect x="48" y="32" width="160" height="168" rx="8"/>',
    line: '<rect x="48" y="32" width="160" height="168" rx="8"/><path d="M128 32v168M48 116h160M28 216h200"/>',
  },
};
