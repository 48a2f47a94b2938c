"""The playing field: grass, clay, mound, bases and chalk. Thin layers, the uppermost at height 0."""
import math

import numpy as np

import prints
from palette import mixed
from scenery import UP, circle, unit, vec

STANDARD_FENCE = [(-23.5, .9, 0), (-27.2, .9, 10.5), (-27.4, 6.17, 11), (-44.6, 6.17, 33), (-59.2, 6.2, 52.1), (-59.45, 6.2, 52.3), (-68.8, 4, 68.64),
         (-52.4, 4, 94.5), (-32.8, 4, 109.6), (0, 3.9, 116.6), (32.8, 4, 109.6), (52.4, 4, 94.5), (68.8, 4, 68.64), (59.45, 6.2, 52.3),
         (59.2, 6.2, 52.1), (44.6, 6.17, 33), (27.4, 6.17, 11), (27.2, .9, 10.5), (23.5, .9, 0)]        # x, top, z; from third base to first
FENCE = STANDARD_FENCE.copy()                   # of the park that is being built
BACKSTOP = [(20, 2.2, -9), (11, 2.2, -16), (0, 2.2, -18), (-11, 2.2, -16), (-20, 2.2, -9)]
MOUND, MOUND_RADIUS, MOUND_HEIGHT = 18.44, 2.545, .03       # seen from the plate, a higher one hides the clay behind the pitcher
MOUND_EDGE = circle(0, MOUND + .6, 3.9)          # of that clay there is more behind him than before him, too
DIAGONAL = 27.432 / math.sqrt(2)
BASES = (-DIAGONAL, DIAGONAL), (0, 2 * DIAGONAL), (DIAGONAL, DIAGONAL)
TRACK, UNDER_WALL = 4.9, 4.                      # metres, as seen from the plate: where the wall bends, other ground would look out before it
EMBLEM_AT, EMBLEM, DRAWN_OUT = (34, 52), 14, 2.6 # of the signs on the lawn: x and z, metres, and how much longer they are than wide
MOWN_RINGS = (4.4, 14.5, 20, 26, 33, 41, 50, 60, 71, 83, 96, 110, 125)

MOWING = {                                       # wedges in a cell, and which of the two greens it gets: counted from the plate
    'squares': (3, lambda wedge, ring: (wedge // 3 + ring) % 2),
    'rays': (4, lambda wedge, ring: (wedge // 4) % 2),
    'rings': (4, lambda wedge, ring: (ring or wedge // 4) % 2),      # about the plate, rays
    'steps': (3, lambda wedge, ring: (wedge // 3 + ring // 2) % 2),
    'fans': (2, lambda wedge, ring: (wedge // 2) % 2),
}


def set_fence(changes):
    """changes: nodes of this park by their number"""
    FENCE[:] = [changes.get(i, node) for i, node in enumerate(STANDARD_FENCE)]


def fence_at(x):
    """how far the outfield's fence stands from the plate, along z"""
    nodes = FENCE[6:13]
    return float(np.interp(x, [node[0] for node in nodes], [node[2] for node in nodes]))


def to_wall(angle, start=0.):
    """distance to the fence from the plate, or from a place as far behind it; 0 = centre field"""
    return _reach([(x, z - start) for x, _, z in FENCE + BACKSTOP], angle)


def _reach(outline, angle):
    """how far it is to an outline round the plate"""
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
    _outfield(place, grass, clay, MOWING[style.mowing], style.track)
    _emblems(place, style)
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
    """the upper layers, as outlines with their heights: nothing below them is ever seen, except from aside below their very edges"""
    wide = DIAGONAL - 2.6
    layers = [(_infield_edge(), -.055), ([(0, 2.6), (-wide, 2.6 + wide), (0, 2.6 + 2 * wide), (wide, 2.6 + wide)], -.035),
              (circle(0, .4, 4.6, 36), -.018), (circle(0, .4, 3.4, 36), -.010), (MOUND_EDGE, -.016)]
    return [(np.mean(outline, 0) + (np.array(outline) - np.mean(outline, 0)) * .96, height) for outline, height in layers]


def ground_covers():
    return [([(x * .99, 45 + (z - 45) * .99) for x, _, z in FENCE + BACKSTOP], -.08)]


def _infield_edge():
    arc = [(29 * math.sin(a), MOUND + 29 * math.cos(a)) for a in np.linspace(-1.92, 1.92, 33)]
    return [(x, z) for x, z in arc if z > abs(x) - 3.5] + [(0, -3)]


def _outfield(place, grass, clay, mowing, track):
    """cells of one green each, in rings round the plate, and a track of clay in front of the wall. Only where
    the lawn ends it needs many wedges; the last ring before that has them on its far side, so that no gaps come up"""
    step, (wide, mown), edge = math.radians(2.5), mowing, _lawn_edge()
    at = lambda distance, wedge: vec(distance * math.sin(wedge * step), -.08, distance * math.cos(wedge * step))
    reach = lambda wedge: _reach(edge, wedge * step + 1e-5)
    for first in range(-72, 72, wide):
        wedges = [wedge for i in range(first, first + wide) for wedge in _pieces(i, reach)] + [first + wide]
        ends = [reach(wedge) for wedge in wedges]
        rim = [at(end, wedge) for end, wedge in zip(ends, wedges)]
        whole = sum(ring <= min(ends) for ring in MOWN_RINGS) - 1        # rings that the edge doesn't cut
        for ring, (near, far) in enumerate(zip(MOWN_RINGS, MOWN_RINGS[1:])):
            colour = grass[mown(first, ring)]
            if ring < whole:
                far_side = wedges if ring == whole - 1 else (first, first + wide)
                _sheet(place, [at(near, first), *(at(far, i) for i in far_side), at(near, first + wide)], colour)
                continue
            for (i, a), (k, b) in zip(zip(wedges, rim), zip(wedges[1:], rim[1:])):
                _sheet(place, _before(a, b, [at(near, i), at(far, i), at(far, k), at(near, k)]), colour)
        for (i, a), (k, b) in zip(zip(wedges, rim), zip(wedges[1:], rim[1:])):
            place.quad(a, at(to_wall(i * step) + UNDER_WALL, i), at(to_wall(k * step) + UNDER_WALL, k), b, track or clay, [1, .6, .6, 1], UP)


def _emblems(place, style):
    """the park's sign on the lawn to both sides, drawn out so that it reads from the plate"""
    spots, triangles, inks = prints.cut(style.emblem, EMBLEM, EMBLEM)
    tones = dict(zip(dict.fromkeys(ink for ink in inks if ink), (mixed(style.grass[1], 'cream', share) for share in (.34, .2, .27, .42))))
    for side in (1, -1):
        away = unit(vec(EMBLEM_AT[0] * side, 0, EMBLEM_AT[1]))
        across, middle = np.cross(UP, away), vec(EMBLEM_AT[0] * side, -.05, EMBLEM_AT[1])
        rim = [middle + (across * (u - .5) + away * (v - .5) * DRAWN_OUT) * EMBLEM for u, v in spots]
        drawn = [(triangle, tones[ink]) for triangle, ink in zip(triangles, inks) if ink]
        place.add(rim, UP, *zip(*drawn))


def _lawn_edge():
    """a track before the wall, and round where that has corners"""
    ring = [np.array((x, z)) for x, _, z in FENCE + BACKSTOP]
    edge = [node * (1 - TRACK / np.linalg.norm(node)) for node, last in zip(ring, ring[-1:] + ring) if np.linalg.norm(node - last) > 1]
    for _ in range(3):
        edge = [a + (b - a) * share for a, b in zip(edge, edge[1:] + edge[:1]) for share in (.25, .75)]
    return edge


def _pieces(wedge, reach):
    """where the edge leads away from the plate it takes more of them to be round"""
    count = math.ceil(abs(reach(wedge + 1) - reach(wedge)) / 3)
    return [wedge + k / count for k in range(count)]


def _before(a, b, outline):
    """what lies on the plate's side of the line through two points"""
    over = [float((b - a)[2] * (p - a)[0] - (b - a)[0] * (p - a)[2]) for p in outline]
    kept = []
    for p, q, here, there in zip(outline, outline[1:] + outline[:1], over, over[1:] + over[:1]):
        kept += [p] if here >= 0 else []
        kept += [p + (q - p) * here / (here - there)] if here * there < 0 else []
    return kept


def _sheet(place, outline, colour):
    if len(outline) > 2:
        place.add(outline, UP, [(0, i, i + 1) for i in range(1, len(outline) - 1)], colour)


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
    """seams of a ball round the home circle"""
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
