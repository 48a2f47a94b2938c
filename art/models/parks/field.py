"""The playing field on the lawn: clay, mound, bases and chalk lines. They are thin layers, with the top one at about height 0."""
import math

import numpy as np

from scenery import UP, circle, unit, vec

# (x, top, z) from third base to first.
STANDARD_FENCE = [(-23.5, .9, 0), (-27.2, .9, 10.5), (-27.4, 6.17, 11), (-44.6, 6.17, 33), (-59.2, 6.2, 52.1), (-59.45, 6.2, 52.3), (-68.8, 4, 68.64),
         (-52.4, 4, 94.5), (-32.8, 4, 109.6), (0, 3.9, 116.6), (32.8, 4, 109.6), (52.4, 4, 94.5), (68.8, 4, 68.64), (59.45, 6.2, 52.3),
         (59.2, 6.2, 52.1), (44.6, 6.17, 33), (27.4, 6.17, 11), (27.2, .9, 10.5), (23.5, .9, 0)]
FENCE = STANDARD_FENCE.copy()                   # of the park that is being built
BACKSTOP = [(20, 2.2, -9), (11, 2.2, -16), (0, 2.2, -18), (-11, 2.2, -16), (-20, 2.2, -9)]
MOUND, MOUND_RADIUS, MOUND_HEIGHT = 18.44, 2.545, .03       # a higher mound would hide the clay behind the pitcher from the plate
MOUND_EDGE = circle(0, MOUND + .6, 3.9)          # there is more clay behind the pitcher than in front
DIAGONAL = 27.432 / math.sqrt(2)
BASES = (-DIAGONAL, DIAGONAL), (0, 2 * DIAGONAL), (DIAGONAL, DIAGONAL)


def set_fence(changes):
    """Replace nodes of the standard fence. changes: {index: node}."""
    FENCE[:] = [changes.get(i, node) for i, node in enumerate(STANDARD_FENCE)]


def fence_at(x):
    """Return the z coordinate of the outfield's fence."""
    nodes = FENCE[6:13]
    return float(np.interp(x, [node[0] for node in nodes], [node[2] for node in nodes]))


def to_wall(angle, start=0.):
    """Return the distance to the fence from the point (0, start). An angle of 0 points to centre field."""
    return reach([(x, z - start) for x, _, z in FENCE + BACKSTOP], angle)


def reach(outline, angle):
    """Return the distance from the origin to an outline around it."""
    way, best = (math.sin(angle), math.cos(angle)), 1e9
    for (x0, z0), (x1, z1) in zip(outline, outline[1:] + outline[:1]):
        along = x1 - x0, z1 - z0
        cross = way[0] * along[1] - way[1] * along[0]
        if abs(cross) > 1e-9:
            distance = (x0 * along[1] - z0 * along[0]) / cross
            share = (x0 * way[1] - z0 * way[0]) / cross
            if distance > 0 and -1e-6 <= share <= 1 + 1e-6:
                best = min(best, distance)
    return best


def field(place, style, chance):
    grass, clay, light, scuff = style.grass, style.clay, style.clay_light, style.scuff
    place.section('Field')
    _infield(place, grass, clay)
    place.flat(circle(0, .4, 4.6, 36), clay, -.018)
    place.flat(circle(0, .4, 3.4, 36), light, -.010)
    for x, z in BASES:
        place.flat(circle(x * .97, z if z < 30 else z * .985, 3.6, 20), clay, -.022)
    place.flat(MOUND_EDGE, clay, -.016)
    slope = [(MOUND_HEIGHT * math.sin((1 - r) * math.pi / 2), r * MOUND_RADIUS, light) for r in (1, .75, .5, .25, 0)]
    place.turned((0, -.004, MOUND), slope, 24)
    place.box((0, MOUND_HEIGHT + .005, MOUND), (.30, .02, .075), 'white')
    _stitches(place)
    _scuffs(place, scuff, chance)
    _chalk(place)


def covers():
    """Return the upper layers as (outline, height). Whatever lies below them is hidden, except close to their edges."""
    wide = DIAGONAL - 2.6
    layers = [(_infield_edge(), -.055), ([(0, 2.6), (-wide, 2.6 + wide), (0, 2.6 + 2 * wide), (wide, 2.6 + wide)], -.035),
              (circle(0, .4, 4.6, 36), -.018), (circle(0, .4, 3.4, 36), -.010), (MOUND_EDGE, -.016)]
    return [(np.mean(outline, 0) + (np.array(outline) - np.mean(outline, 0)) * .96, height) for outline, height in layers]


def ground_covers():
    return [([(x * .99, 45 + (z - 45) * .99) for x, _, z in FENCE + BACKSTOP], -.08)]


def _infield_edge():
    arc = [(29 * math.sin(a), MOUND + 29 * math.cos(a)) for a in np.linspace(-1.92, 1.92, 33)]
    return [(x, z) for x, z in arc if z > abs(x) - 3.5] + [(0, -3)]


def _infield(place, grass, clay):
    place.flat(_infield_edge(), clay, -.055)
    rays, rows = 10, 4
    far = lambda angle: (2 * DIAGONAL - 5.2) / (abs(math.sin(angle)) + math.cos(angle))
    at = lambda angle, share: (far(angle) * share * math.sin(angle), -.035, 2.6 + far(angle) * share * math.cos(angle))
    for i in range(rays):
        a, b = (-math.pi / 4 + math.pi / 2 * k / rays for k in (i, i + 1))
        for k in range(rows):
            place.quad(at(a, k / rows), at(a, (k + 1) / rows), at(b, (k + 1) / rows), at(b, k / rows), grass[(i + k) % 2], 1, UP)


def _stitches(place):
    """Add seams like those of a ball around the home circle."""
    for i in range(60):
        a = 2 * math.pi * (i + .5) / 60
        along, out = vec(-math.sin(a), 0, math.cos(a)) * .11, vec(math.cos(a), 0, math.sin(a))
        p, wide = out * 4.02 + vec(0, -.006, .4), out * .03
        place.quad(p - along - wide, p + along - wide, p + along + wide, p - along + wide, 'cream', 1, UP)


def _scuffs(place, colour, chance):
    oval = lambda x, z, wide, long, n: [(x + wide * math.cos(q), z + long * math.sin(q)) for q in np.linspace(0, 2 * math.pi, n)[:-1]]
    for i in range(70):
        a, r, size, stretch = chance.uniform(0, 2 * math.pi), math.sqrt(chance.random()) * 3.2, chance.uniform(.03, .13), chance.uniform(1.3, 2.6)
        place.flat(oval(r * math.cos(a), .4 + r * math.sin(a), size * stretch, size * .6, 8), colour, -.0075 + .0001 * i / 70)
    for side in (1, -1):                         # where batters dig in
        place.flat(oval(side * 1.02, .35, .36, .24, 13), colour, -.006)
        place.flat(oval(side * 1.0, -.38, .31, .21, 13), colour, -.006)


def _chalk(place):
    def line(x0, z0, x1, z1, wide):
        across = unit(vec(-(z1 - z0), 0, x1 - x0)) * wide / 2
        a, b = vec(x0, .001, z0), vec(x1, .001, z1)
        place.quad(a + across, b + across, b - across, a - across, 'white', 1, UP)
    for side in (1, -1):
        line(side * 1.5, 1.5, side * 68.4, 68.3, .13)
        near, far = side * .37, side * 1.59
        for ends in ((near, -.92, far, -.92), (near, .92, far, .92), (near, -.97, near, .97), (far, -.97, far, .97)):
            line(*ends, .09)
    place.add([(-.216, .004, .43), (.216, .004, .43), (.216, .004, .216), (0, .004, 0), (-.216, .004, .216)], UP, [(0, 1, 2), (0, 2, 4), (4, 2, 3)],
              'white')
    for x, z in BASES:
        place.box((x * .985, .05, z * .985), (.23, .05, .23), 'white', turn=math.pi / 4)
