/** Light that comes from behind a letter. */
const rays = {
  /** From the middle, in parts of the view. */
  origin: { x: 0, y: -0.09 },
  intensity: 0.8,
  spottiness: 0.67,
  glow: { size: 0.21, intensity: 0.4 },
  density: 0.3,
  speed: 4,
  blur: 4,
  colours: ['#AFFF986E', '#FFEBA6F0', '#FFFFFF', '#DDFF4F59'],
};

/**
 * Units of the view box, not pixels; the style sheet stretches the drawing to its place.
 */
const SIZE = 1000;
/**
 * At speed 4 the front fan takes 120 seconds, and the back one, with three quarters of that, 90.
 */
const ONCE_AROUND = 480; // seconds at speed 1

/** Always the same, and never regular. */
const noise = (i: number) => Math.abs(Math.sin(i * 12.9898) * 43758.5453) % 1;

/**
 * Draws triangles from the middle outwards; the same count and seed give the same picture.
 */
function fan(count: number, seed: number) {
  const point = (angle: number) => {
    // Reaches 720 units from the middle. A corner is about 707 away, so the rays end outside the
    // drawing.
    const at = (share: number) => Math.round(SIZE / 2 + share * SIZE * 0.72);
    return `${at(Math.cos(angle))} ${at(Math.sin(angle))}`;
  };
  return Array.from({ length: count }, (_, i) => {
    const spot = noise(i + seed) * rays.spottiness;
    // Each ray starts in its own slot of the circle, up to 0.67 of a slot late.
    const from = ((i + spot) * 2 * Math.PI) / count;
    // The width is between 0.18 and about 0.38 of a slot, and rays that start later are wider.
    const to = from + ((0.6 + spot) * rays.density * 2 * Math.PI) / count;
    // Goes round the four colours; with seed 15 the first ray gets index 3.
    const colour = rays.colours[(i + seed) % rays.colours.length];
    return `<path d="M${SIZE / 2} ${SIZE / 2}L${point(from)}L${point(to)}Z" fill="${colour}"/>`;
  }).join('');
}

/**
 * Two still fans that turn against each other: the browser moves them without drawing them anew.
 * Nothing comes from the network.
 */
export function buildDiaryDetailShaderHtml() {
  const { origin, intensity, glow, speed, blur } = rays;
  // The count is the seed too, so the two fans differ in more than their number of rays.
  const layer = (name: string, count: number) =>
    `<div class="fan ${name}"><svg viewBox="0 0 ${SIZE} ${SIZE}">${fan(count, count)}</svg></div>`;
  // The negative margin is half the fan's size, which puts its middle on the origin, 50% across
  // and 41% down. At 250vmax no edge comes into view while it turns. With reduced motion the fans
  // stand still.
  return `<meta name="viewport" content="width=device-width,initial-scale=1"><style>
html,body{margin:0;height:100%;overflow:hidden;background:#fff}
.stage{position:fixed;inset:0;overflow:hidden;animation:come 320ms ease-out both}
.fan{position:absolute;left:${50 + 100 * origin.x}%;top:${50 + 100 * origin.y}%;width:250vmax;height:250vmax;margin:-125vmax;opacity:${intensity};animation:turn ${ONCE_AROUND / speed}s linear infinite;will-change:transform}
.fan.back{animation-duration:${(ONCE_AROUND * 0.75) / speed}s;animation-direction:reverse}
svg{display:block;width:100%;height:100%;filter:blur(${blur}px)}
.light{position:absolute;inset:0;background:radial-gradient(circle at ${50 + 100 * origin.x}% ${50 + 100 * origin.y}%,rgb(255 255 255/${glow.intensity}),transparent ${100 * glow.size * 2}%)}
@keyframes come{from{opacity:0}}
@keyframes turn{to{transform:rotate(360deg)}}
@media(prefers-reduced-motion:reduce){.fan{animation:none}}
</style><div class="stage">${layer('front', 15)}${layer('back', 11)}<div class="light"></div></div>`;
}
