"""The surroundings of the parks: ground, hills, sea, trees and houses."""
import math
from dataclasses import dataclass

import numpy as np

from field import to_wall
from palette import PARTNERS, deeper, mixed, rgb
from scenery import UP, pinwheel, unit, vec
from sight import MIDDLE


LAMPLIGHT = 'FFE08A'
PARTNERS |= {LAMPLIGHT: LAMPLIGHT, 'FFD97A': 'FFD97A', 'FFF3B0': 'FFDB8E'}      # these colours glow
GAP, FRONT, ROUND = .85, 1.7, 2.45  # angles to both sides, up to which batters see, home runs fly and the camera follows fouls
MEADOWS = '74C45A', '93CF5C', 'E8CF58', 'F2E08C', 'A9D86A', 'C8A860'
POND = 120, 12
SLATE = '5C86C8'                                # colour of roofs that stand out from snow


def around(angle, distance, y=0.):
    return vec(distance * math.sin(angle), y, MIDDLE + distance * math.cos(angle))


def is_seen(at):
    """Return whether a place is visible. The camera follows fouls far to the sides, but not behind the stand at the plate."""
    return at[2] > -20 - .6 * abs(at[0])


def ground(place, colour, radius=240, steps=48):
    """Add the ground around the field. It has a hole below the field, because drawing hidden ground would take time."""
    place.section('Ground')
    step = 2 * math.pi / steps
    least = [min(to_wall((i + part) * step, MIDDLE) for part in np.linspace(0, 1, 9)) * .98 for i in range(steps)]
    inner = [around(i * step, min(least[i - 1], least[i]), -.16) for i in range(steps)]
    outer = [vec(radius * 1.1 * math.sin(i * step), -.16, MIDDLE + 5 + radius * math.cos(i * step)) for i in range(steps)]
    for i in range(steps):
        place.quad(inner[i - 1], outer[i - 1], outer[i], inner[i], colour, 1, UP)


def fields(place, chance, colours, rings=(124, 134, 145, 157), arc=(0, 2 * math.pi), pieces=40):
    """Add a patchwork of meadows with paths between them."""
    place.section('Ground')
    for near, far in zip(rings, rings[1:]):
        angle = arc[0]
        while angle < arc[1] - .04:
            wide = min(chance.uniform(.6, 1.5) * 2 * math.pi / pieces, arc[1] - angle)
            gap, slant = 1.1, chance.uniform(-.02, .02)
            a, b = angle + gap / near, angle + wide
            place.quad(around(a, near + gap, -.1), around(a + slant, far, -.1), around(b + slant, far, -.1), around(b, near + gap, -.1),
                       chance.choice(colours), [1, .8, .8, 1], UP)
            angle += wide


def winding(low, high, turns, arc, steps):
    """Return a winding way between two distances, as (angle, distance)."""
    middle, reach = (low + high) / 2, (high - low) / 2
    return [(angle, middle + reach * math.sin(angle * turns + .7)) for angle in np.linspace(*arc, steps + 1)]


def ribbon(place, way, half, colour, height=-.07):
    """Add a road or a brook."""
    place.section('Ground')
    for (a, near), (b, far) in zip(way, way[1:]):
        place.quad(around(a, near - half, height), around(a, near + half, height), around(b, far + half, height), around(b, far - half, height), colour, 1,
                   UP)


def paling(place, way, colour):
    """Add a low fence with a rail on posts."""
    place.section('Town')
    for (a, near), (b, far) in zip(way, way[1:]):
        start, end = around(a, near), around(b, far)
        inwards = -vec(math.sin(a), 0, math.cos(a))
        place.quad(start + UP * .9, end + UP * .9, end + UP * 1.3, start + UP * 1.3, colour, 1, inwards)
        along = unit(end - start) * .22
        place.quad(start, start + along, start + along + UP * 1.7, start + UP * 1.7, colour, [.6, .6, 1, 1], inwards)


def sheep(place, chance, count, near, far, arc):
    place.section('Trees')
    for _ in range(count):
        at = around(chance.uniform(*arc), chance.uniform(near, far))
        place.blob(at + UP * .2, (1.3, 1.3, .9), 'cream', 6, half=True)
        place.blob(at + vec(chance.choice((-1.3, 1.3)), .9, -.3), (.45, .5, .4), 'ink', 5, half=True)


def village(place, chance, count, near, far, arc, walls, roofs, garden):
    """Add cottages that face the park."""
    place.section('Town')
    for i in range(count):
        angle = arc[0] + (arc[1] - arc[0]) * (i + chance.uniform(.1, .9)) / count
        at, wide, high = around(angle, chance.uniform(near, far)), chance.uniform(3.2, 4.6), chance.uniform(3.6, 5.2)
        house(place, at, wide, high, chance.choice(walls), chance.choice(roofs), chance, turn=angle, garden=garden)


def parasols(place, chance, count, near, far, arc, colours, stripes='white'):
    """Add parasols with a towel beside each."""
    place.section('Trees')
    for _ in range(count):
        at, colour = around(chance.uniform(*arc), chance.uniform(near, far)), chance.choice(colours)
        place.shadow(at, 2.1, 2)
        place.turned(at, [(2.3, 2.1, colour), (3.3, 0, colour)], 8, shade=[.8, 1], stripes=stripes)
        place.box(at + UP * 1.2, (.09, 1.2, .09), 'white')
        place.flat([(at[0] + x, at[2] + z) for x, z in ((-2.8, -1.2), (-1.6, -1.2), (-1.6, 1.2), (-2.8, 1.2))], chance.choice(colours), -.05)


def snowmen(place, chance, count, near, far, arc):
    """Add snowmen, distributed along the arc."""
    place.section('Trees')
    for k in range(count):
        at = around(np.interp((k + chance.uniform(.15, .85)) / count, (0, 1), arc), chance.uniform(near, far))
        place.shadow(at, 1.3, 4)
        for y, radius in ((1.0, 1.3), (2.7, .95), (4.0, .65)):
            place.blob(at + UP * y, radius, 'white', 7, shade=(.3, 1))
        place.turned(at + UP * 4.4, [(0, .85, 'ink'), (.12, .85, 'ink'), (.12, .5, 'ink'), (.9, .5, 'coral'), (.9, 0, 'ink')], 7)
        place.turned(at + UP * 4.05, [(.5, .14, 'tangerine'), (1.3, 0, 'tangerine')], 4, axis=(0, 0, -1))


def hills(place, distance, height, bumps, colour, phase, foot=.7, steps=110, arc=(0, 2 * math.pi), deep=.06):
    """Add a ring of round hills, or an arc that falls off at both ends. Return their height as a function of the angle.

    deep: depth of the slope, as a share of the distance.
    """
    place.section('Hills')
    whole = arc[1] - arc[0] > 6

    def top(angle):
        high = height + bumps * (math.sin(angle * 5 + phase) + .6 * math.sin(angle * 9 + phase * 2.3) + .16 * math.sin(angle * 17 + phase))
        return high if whole else high * math.sin(min(1., max(0., min(angle - arc[0], arc[1] - angle) / .35)) * math.pi / 2)
    angles = np.linspace(*arc, steps + 1)
    # Shadows of clouds.
    sunny = lambda angle, high: .7 + .3 * math.sin(1.5 * math.sin(angle * 3 + phase * 3 + high) + angle * 6 + phase)
    for a, b in zip(angles, angles[1:]):
        inwards = -vec(math.sin(a), 0, math.cos(a))
        far = distance * (1 + deep)
        place.quad(around(a, distance, -4), around(b, distance, -4), around(b, far, top(b)), around(a, far, top(a)), colour,
                   # Every hill faces the park, and gets almost the same light.
                   [foot * sunny(a, 0), foot * sunny(b, 0), sunny(b, 1), sunny(a, 1)], vec(-.4, .8, .45) + inwards * .6)
    return top


def _on_hill(distance, top, deep, angle, share):
    """Return a point on a hill. share: how far up."""
    return around(angle, distance * (1 + deep * share), -4 + (top(angle) + 4) * share)


def copses(place, distance, top, colours, hill, deep=.06):
    """Add small woods on distant hills, out of the batter's view."""
    place.section('Hills')
    for side in (1, -1):
        for k, angle in enumerate(np.arange(GAP, ROUND, .19)):
            trees, high = 2 + k % 3, .52 + .17 * math.sin(k * 2.4 + side)
            ground = lambda along, up: _on_hill(distance, top, deep, side * (angle + .016 * along), high + up)
            rim = [ground((trees - 1) / 2 + (trees + 1) / 2 * math.cos(t), .06 * math.sin(t) - .03) for t in np.linspace(0, 2 * math.pi, 13)[:-1]]
            place.sheet([at + _towards_park(at) for at in rim], UP, deeper(hill, .3))
            for tree in range(trees):
                size, at = 2.6 + .8 * math.sin(k * 2.1 + tree * 1.9), ground(tree, -.03 * (tree % 2))
                inwards = _towards_park(at)
                across, foot = np.cross(UP, inwards) * size * .13, at + inwards * 1.4
                place.quad(foot - across, foot + across, foot + across + UP * size, foot - across + UP * size, 'wood dark', 1, inwards)
                place.cut_out(at + UP * size * 1.3 + inwards * 1.5, (size * 1.15, size), colours[(k + tree) % 2], inwards, 5, dark=.3)


def mills(place, distance, top, deep=.06):
    """Add windmills behind the ridge of distant hills, each with a different speed."""
    for k, angle in enumerate((-.50, .52, -1.12, 1.11, -1.45, 1.43, -1.78, 1.76)):
        at = around(angle, distance * (1 + deep) + 4, top(angle) - 1.5)
        inwards = _towards_park(at)
        place.section('Hills')
        place.turned(at, [(0, 3.1, 'cream'), (11.5, 2, 'cream'), (11.5, 2.5, 'wood'), (14.5, 0, 'wood')], 8, shade=[.7, 1, .8, 1])
        hub = at + UP * 9.4 + inwards * 2.8
        place.spinning(f'Mill{k + 1}', hub, inwards, 13 + 3 * k)
        pinwheel(place, hub, 6.4, inwards, ['coral', 'sun'], turn=.3 + k)


def far_villages(place, chance, distance, top, wall, window, deep=.06):
    """Add houses with lit windows on dark hills, out of the batter's view."""
    place.section('Hills')
    for side in (1, -1):
        for village in np.arange(GAP, ROUND, .23):
            for k in range(4):
                angle, share, size = side * (village + .024 * k + chance.uniform(0, .006)), chance.uniform(.3, .42), chance.uniform(2.6, 3.6)
                inwards = -vec(math.sin(angle), 0, math.cos(angle))
                middle, across = _on_hill(distance, top, deep, angle, share) + inwards * 4, np.cross(UP, inwards) * size
                p = lambda x, y, lift=0.: middle + across * x + UP * y * size + inwards * lift
                place.add([p(-1, -.5), p(1, -.5), p(1, .8), p(0, 1.6), p(-1, .8)], inwards, [(0, 1, 2), (0, 2, 4), (4, 2, 3)], wall)
                for x in (-.5, .5) if k % 2 else (chance.choice((-.4, .4)),):
                    place.quad(p(x - .2, .1, .5), p(x + .2, .1, .5), p(x + .2, .65, .5), p(x - .2, .65, .5), window, 1, inwards)


def slopes(place, distance, height, bumps, colour, phase, foot):
    """Add the nearest hills, on which trees and houses stand."""
    deep = .16
    top = hills(place, distance, height, bumps, colour, phase, foot, deep=deep)

    def level(x, z):
        share = (math.hypot(x, z - MIDDLE) / distance - 1) / deep
        return max(0., -4 + (top(math.atan2(x, z - MIDDLE)) + 4) * min(1., share))
    place.level, place.ridge = level, distance * (1 + deep) - .5


def peaks(place, chance, distance, count, heights, rock, snow, snow_share=.42):
    """Add mountains with two faces, the brighter one towards the sun, and ragged snow on top.

    Every second mountain stands farther back, so that neighbours don't cut into each other. With an odd number, the two
    neighbours at the same distance are behind the plate.
    """
    place.section('Hills')
    for k in range(count):
        angle = (k + chance.uniform(-.3, .3)) / count * 2 * math.pi
        high, away = chance.uniform(*heights), distance * chance.uniform(.99, 1.01) * (.95, 1.05)[(k + (k > count / 2)) % 2]
        wide, side = high * chance.uniform(.85, 1.15), vec(math.cos(angle), 0, -math.sin(angle))
        inwards = -vec(math.sin(angle), 0, math.cos(angle))
        summit = around(angle, away, high) + side * chance.uniform(-.2, .2) * wide
        ridge = around(angle, away, -4) + inwards * wide * .45 + side * chance.uniform(-.25, .25) * wide
        for sign in (-1, 1):
            foot = around(angle, away, -4) + side * sign * wide
            normal = unit(inwards * .6 + side * sign * .9 + UP * .5)
            light = 1 if side @ place.way * sign < 0 else .45           # `way` is the direction of shadows
            place.add([ridge, foot, summit], normal, [(0, 1, 2)], rock, np.array([.55, .55, 1]) * light)
            down = lambda corner, share: summit + (corner - summit) * share + inwards * .5
            rim = [down(ridge * (1 - t) + foot * t, snow_share * (1 if i % 2 else .66)) for i, t in enumerate((0, .22, .42, .64, .82, 1))]
            place.add([summit + inwards * .5] + rim, normal, [(0, i, i + 1) for i in range(1, 6)], snow)


def sea(place, colour, crests, near=128, far=900, chance=None, shallows=(), glitter=0.):
    """Add flat water all around, with strips of light on it.

    shallows: (colour, how far) of the water near the shore. glitter: the angle at which most of the strips lie.
    """
    place.section('Sea')
    for a, b in zip(np.linspace(0, 2 * math.pi, 41), np.linspace(0, 2 * math.pi, 41)[1:]):
        inner = near
        for tone, outer, light in (*((tone, until, 1.) for tone, until in shallows), (colour, 260, 1.), (colour, far, .85)):
            place.quad(around(a, inner, -.5), around(a, outer, -.5), around(b, outer, -.5), around(b, inner, -.5), tone, light, UP)
            inner = outer
    for i in range(190):
        angle, distance = chance.uniform(0, 2 * math.pi) if i % 2 else chance.gauss(glitter, .13), chance.uniform(near + 10, 420)
        p, along = around(angle, distance, -.42), vec(math.cos(angle), 0, -math.sin(angle)) * chance.uniform(1.5, 7) * distance / 200
        out = vec(math.sin(angle), 0, math.cos(angle)) * .8 * distance / 200
        place.add([p - along, p + out, p + along, p - out], UP, [(0, 1, 2), (0, 2, 3)], crests)


def _towards_park(at):
    """Return the direction from which a place is seen: towards the line from the plate to the middle of the field."""
    return unit(vec(-at[0], 0, min(MIDDLE, max(-10, at[2])) - at[2]))


def _trunk(place, at, ahead, wide, high, colour):
    """Add a trunk that reaches into the leaves, well behind them."""
    side, at = np.cross(UP, ahead) * wide, at - ahead * .6
    place.quad(at - side, at + side, at + side * .7 + UP * high, at - side * .7 + UP * high, colour, [.5, .5, .9, .9], ahead)


def round_tree(place, at, size, colour):
    ahead = _towards_park(at)
    _trunk(place, at, ahead, size * .13, size * .5, 'wood dark')
    place.cut_out(at + UP * size * 1.25, (size, size * 1.05), colour, ahead, 7)
    place.cut_out(at + UP * size * 1.55 + np.cross(UP, ahead) * size * .2 + ahead * .4, (size * .55, size * .5), mixed(colour, 'grass', .3), ahead, 5, dark=.8)


def maple(place, at, size, colour, trunk='wood dark'):
    """Add a tree with a trunk and three round parts of leaves."""
    ahead = _towards_park(at)
    _trunk(place, at, ahead, size * .15, size, trunk)
    for k, (dx, dy, share) in enumerate(((0, 1.55, .76), (-.48, .98, .72), (.48, 1.06, .70))):
        place.cut_out(at + (np.cross(UP, ahead) * dx + UP * dy) * size + ahead * .5 * (k + 1), np.array((1, .88)) * size * share, colour, ahead, 6)


def pine(place, at, size, colour, snow=None):
    ahead = _towards_park(at)
    foot = place.on_ground(at + ahead * (size * .3 + .6), -.1)               # where the trunk is visible below the branches
    _trunk(place, foot, ahead, size * .08, size * .25 + at[1] - foot[1], 'wood dark')
    for y, wide in ((.15, .62), (.75, .48), (1.30, .33)):
        place.turned(at + UP * y * size, [(0, wide * size, colour), (.85 * size, 0, colour)], 6, shade=[.45, 1])
        if snow:
            place.turned(at + UP * (y + .50) * size, [(0, wide * .43 * size, snow), (.38 * size, 0, snow)], 6, shade=[.9, 1])


def palm(place, at, size, colour):
    """Add a palm that leans a little, with hanging leaves."""
    ahead = _towards_park(at)
    side, lean = np.cross(UP, ahead), .35 * math.sin(at[0] + at[2])
    p = lambda x, y, out=0.: at + (side * x + UP * y + ahead * out) * size
    bow = [(lean * t * t, 2.1 * t, .13 - .05 * t) for t in np.linspace(0, 1, 4)]
    for (x0, y0, wide0), (x1, y1, wide1) in zip(bow, bow[1:]):
        place.quad(p(x0 - wide0, y0), p(x0 + wide0, y0), p(x1 + wide1, y1), p(x1 - wide1, y1), 'wood dark', [.6, .6, 1, 1], ahead)
    for k, turn in enumerate(np.linspace(-.5, math.pi + .5, 8)):         # none points straight up, which would look like a spike
        x, y, out = math.cos(turn), .25 + .45 * math.sin(turn), .08 + .03 * (k % 2)
        leaf = [p(lean, 2.1, out), p(lean + x * .55 - .1 * y, 2.2 + y, out), p(lean + x * 1.15, 1.75 + y * .8, out), p(lean + x * .5, 1.98 + y * .6, out)]
        place.add(leaf, unit(UP * .7 + ahead), [(0, 1, 2), (0, 2, 3)], mixed(colour, 'grass', .25 * (k % 2)), [.7, 1, .9, .6])


REACH = {round_tree: 1., maple: 1.15, pine: .62, palm: 1.2}  # radius of a tree relative to its size


def forest(place, chance, tree, colours, count, near, far, size, arc=(0, 2 * math.pi), **more):
    """Plan trees. `grow` adds them when all houses stand."""
    for _ in range(count):
        angle, distance, big, colour = chance.uniform(*arc), chance.uniform(near, far), chance.uniform(*size), chance.choice(colours)
        ways = [angle + step * side * 2.5 / distance for step in range(9) for side in (1, -1)]
        place.growing.append((tree, [place.on_ground(around(way, distance), -.1) for way in ways], big, colour, more))


def grow(place):
    """Add every planned tree that is visible, at the first of its places that no house has taken."""
    place.section('Trees')
    for tree, places, big, colour, more in (tree for tree in place.growing if is_seen(tree[1][0])):
        at = next((at for at in places if place.is_free(at, big * REACH[tree])), None)
        if at is not None:
            place.shadow(at, big * (.45 if tree is pine else .9), big * 1.6)
            tree(place, at, big, colour, **more)


def pools(place, spots, radius, light, ground):
    """Add pools of lamplight, which fade into ground of this colour."""
    place.section('Ground')
    bright, dim = np.array(rgb(light)), np.array(rgb(ground))
    # The game shows 55% of the lit colour even where the shade is 0.
    PARTNERS[light] = ''.join(f'{round(min(1, max(0, c)) * 255):02X}' for c in (dim - bright * .55) / .45)
    for x, z in spots:
        rim = [(x + radius * math.cos(a), -.085, z + radius * math.sin(a)) for a in np.linspace(0, 2 * math.pi, 13)[:-1]]
        place.add([*rim, (x, -.085, z)], UP, [(i, (i + 1) % 12, 12) for i in range(12)], light, [0] * 12 + [1])


def stalls(place, chance, count, distance, arc, colours, light, eye=(0, 0, MIDDLE)):
    """Add fair stalls, each with a lit counter below a striped awning. eye: the point that all of them face."""
    place.section('Town')
    for i in range(count):
        at, colour = around(arc[0] + (arc[1] - arc[0]) * (i + chance.uniform(.25, .75)) / count, distance), colours[i % len(colours)]
        back = unit(at - vec(*eye))
        side = vec(back[2], 0, -back[0])
        if not place.is_free(at, 2.5):
            continue
        place.takes(at, 2.5)
        p = lambda u, y, v: at + side * u + UP * y + back * v
        place.quad(p(-2.2, 0, 1), p(2.2, 0, 1), p(2.2, 3.2, 1), p(-2.2, 3.2, 1), light, 1, -back)
        place.quad(p(-2.2, 0, -1), p(2.2, 0, -1), p(2.2, 1.3, -1), p(-2.2, 1.3, -1), colour, [.4, .4, 1, 1], -back)
        for k, goods in enumerate(('tangerine', 'sun', 'leaf', 'coral')):                     # heaps on the counter
            heap = [(-.48, 1.3), (.48, 1.3), (.36, 1.75), (0, 2.0), (-.36, 1.75)]
            place.add([p(k * 1.05 - 1.58 + u, y, -.9) for u, y in heap], unit(UP - back), [(0, 1, 2), (0, 2, 4), (4, 2, 3)], goods, [.5, .5, 1, 1, 1])
        for k in range(6):
            a, b = -2.5 + k * 5 / 6, -2.5 + (k + 1) * 5 / 6
            roof = [p(a, 3.6, 1), p(b, 3.6, 1), p(b, 2.8, -1.8), p(a, 2.8, -1.8)]
            place.quad(*roof, (colour, 'cream')[k % 2], 1, unit(UP - back))
            place.add([roof[3], roof[2], p((a + b) / 2, 2.3, -1.8)], -back, [(0, 1, 2)], (colour, 'cream')[k % 2])


@dataclass
class Garden:
    lawn: str
    hedge: str
    path: str = 'F4E2B4'
    flowers: tuple = ('coral', 'sun', 'white')


def _lay_out(place, garden, at, side, back, wide, deep, door, chance):
    """Add a garden in front of a house: a lawn with flowers, a path to the door, and a hedge."""
    half, near, far = wide * 1.55, -deep, -deep - wide * 1.5
    p = lambda u, v, lift: place.on_ground(at + side * u + back * v, lift)
    place.quad(p(-half, near, .03), p(half, near, .03), p(half, far, .03), p(-half, far, .03), garden.lawn, 1, UP)
    place.quad(p(door - .6, near, .09), p(door + .6, near, .09), p(door + .9, far - 2.4, .09), p(door - .9, far - 2.4, .09), garden.path, 1, UP)
    rows = ((-half, far, door - 1.3, far), (door + 1.3, far, half, far), (-half, near, -half, far), (half, near, half, far))
    for u0, v0, u1, v1 in rows:
        a, b, thick = p(u0, v0, 0), p(u1, v1, 0), (back if v0 == v1 else side * -np.sign(u0)) * .9
        place.quad(a, b, b + UP * 1.1, a + UP * 1.1, garden.hedge, [.3, .3, 1, 1], UP - back if v0 == v1 else UP - side * np.sign(u0))
        place.quad(a + UP * 1.1, b + UP * 1.1, b + UP * 1.1 + thick, a + UP * 1.1 + thick, garden.hedge, 1, UP)
    for _ in range(5):
        bloom, size = p(chance.uniform(-.85, .85) * half, far + chance.uniform(.18, .5) * wide, .35), chance.uniform(.3, .5)
        if abs((bloom - at) @ side - door) > 1.4:
            place.quad(bloom - side * size, bloom - back * size, bloom + side * size, bloom + back * size + UP * size, chance.choice(garden.flowers), 1, UP)


def house(place, at, wide, high, colour, roof, chance, turn=0., windows='4F6D94', garden=None):
    """Add a house. Its gable or its eaves face the park, at a slightly random angle."""
    front = at - vec(math.sin(turn), 0, math.cos(turn)) * wide * .8
    at = vec(at[0], at[1] + place.level(front[0], front[2]), at[2])          # the back of the house is in the slope
    place.takes(at, wide * 1.6)
    place.shadow(at, wide * 1.25, high * 1.5)
    has_gable, turn, deep = chance.random() < .5, turn + chance.uniform(-.25, .25), wide * .8
    side, back = vec(math.cos(turn), 0, -math.sin(turn)), vec(math.sin(turn), 0, math.cos(turn))
    across, along, half, long = (side, back, wide, deep) if has_gable else (back, side, deep, wide * 1.2)
    ridge, eaves, top = high + half * .8, high - half * .10, high - half * .08      # `top` is that of the walls, below the roof
    p = lambda u, y, v: at + across * u + UP * y + along * v
    for sign in (1, -1):
        gable = [(-half, 0), (half, 0), (half, top), (0, ridge), (-half, top)]
        place.add([p(u, y, sign * long) for u, y in gable], along * sign, [(0, 1, 2), (0, 2, 4), (4, 2, 3)], colour, [.6, .6, 1, 1, 1])
        place.quad(p(sign * half, 0, -long), p(sign * half, 0, long), p(sign * half, top, long), p(sign * half, top, -long), colour, [.6, .6, 1, 1],
                   across * sign)
        place.quad(p(sign * half * 1.12, eaves, -long * 1.08), p(sign * half * 1.12, eaves, long * 1.08), p(0, ridge + .15, long * 1.08),
                   p(0, ridge + .15, -long * 1.08), roof, [.75, .75, 1, 1], unit(across * sign + UP))
    if chance.random() < .5:
        place.box(p(half * .45, ridge, long * chance.choice((-.5, .5))), (half * .13, half * .35, half * .13), colour, top=roof)
    columns = [-.5, .5] if has_gable else [-.75, 0, .75]
    door = chance.choice(columns)
    if garden and is_seen(at):
        _lay_out(place, garden, at, side, back, wide, deep, door * wide, chance)
    if not is_seen(at):                          # above the stand behind the plate, only the roof is visible
        return
    if has_gable:
        for sign in (1, -1):
            place.quad(p(sign * half * 1.12, eaves - .45, -long * 1.08), p(sign * half * 1.12, eaves, -long * 1.08), p(0, ridge + .15, -long * 1.08),
                       p(0, ridge - .3, -long * 1.08), 'cream', 1, -back)
    else:
        place.quad(p(-half * 1.12, eaves - .4, -long * 1.08), p(-half * 1.12, eaves - .4, long * 1.08), p(-half * 1.12, eaves, long * 1.08),
                   p(-half * 1.12, eaves, -long * 1.08), 'cream', 1, -back)
    for x in columns:
        # No windows in the roof.
        for row, y in enumerate(np.arange(high * .25, high * .9 if has_gable else max(eaves - 1.5, high * .3), 2.4)):
            is_door, is_lit = row == 0 and x == door, row == 0 and x == -np.sign(door or 1) * columns[-1]      # one window is lit
            low, colour_ = (0, roof) if is_door else (y, LAMPLIGHT if is_lit else windows)
            for rim, colour_ in ((.2, 'cream'), (0, colour_)):
                at_wall = lambda u, v: at + side * (x * wide + u) + UP * v - back * (deep + .15 - rim * .4)
                place.quad(at_wall(-.5 - rim, low and low - rim), at_wall(.5 + rim, low and low - rim), at_wall(.5 + rim, y + 1.3 + rim),
                           at_wall(-.5 - rim, y + 1.3 + rim), colour_, 1, -back)
