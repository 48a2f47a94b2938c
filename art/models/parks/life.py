"""Things that move in the distance, different in each park.

They stay above the calm backdrop, out of the way of the ball.
Travellers are modelled at the origin, facing +x, and follow a closed path. They reach its nodes at equal intervals, so they are
faster where nodes lie farther apart. Puffs rise from a traveller's path or from a fixed place, grow and vanish.
"""
import math
import random

import numpy as np

from scenery import UP, unit, vec
from surroundings import MIDDLE, POND, around, maple
from yards import peg

TOWARDS_PLATE = (0, 0, -1)
STEAMER = 4                                      # index in the row of ships
AFLOAT = 2.2                                     # depth of the ships' keels
ANIMAL = .62                                     # size of animals; reward videos show them behind people


class Life:
    def __init__(self, place):
        self.place, self.travellers = place, []

    def traveller(self, name, path, seconds, start=0., turns=True, **more):
        """Start a traveller's section and return whether its shape has to be added.

        Travellers of the same name share a shape and are drawn together.
        start: share of the path at which it begins.
        more: hop and hopSeconds; for puffs also rise, life and swells.
        """
        is_new = name not in self.place.sections
        self.place.section(name)
        self.travellers.append({'mesh': name, 'path': [[round(float(c), 2) for c in node] for node in path], 'seconds': seconds,
                                'start': round(start % 1, 4), 'turns': turns, **more})
        return is_new

    def puffs(self, name, count, path, seconds, start, above, rise, life, size, colour):
        """Add puffs along a path. above: offset from the path to their source."""
        for k in range(count):
            if self.traveller(name, [node + vec(*above) for node in path], seconds, start, turns=False, rise=list(rise), life=life,
                              phase=round(k / count, 3)):
                self.place.cut_out((0, 0, 0), (size * 1.2, size * .9), colour, TOWARDS_PLATE, curls=5, dark=.7)


def ridge(place, distance, reach, steps, behind=16., lift=0.):
    """Return a path over a ring of hills from left to right, and hidden behind it back again."""
    points = np.concatenate([shape[0] for shape in place.sections['Hills']]) - vec(0, 0, MIDDLE)
    far = distance * 1.06
    tops = points[abs(np.hypot(points[:, 0], points[:, 2]) - far) < .5]
    angles = np.arctan2(tops[:, 0], tops[:, 2])
    order = np.argsort(angles)
    top = lambda angle: float(np.interp(angle, angles[order], tops[order, 1]))
    way = [around(a, far, top(a) + lift) for a in np.linspace(-reach, reach, steps)]
    return way + [around(a, far + behind, top(a) - behind) for a in (reach * 1.08, reach * .4, -reach * .4, -reach * 1.08)]


def share(path, metres):
    """Convert metres into a share of the path, for the part that is visible."""
    return metres / np.linalg.norm(path[1] - path[0]) / len(path)


def trains(life):
    """Add two steam trains on the hill behind the old town, half a round apart."""
    path, seconds, place = ridge(life.place, 240, .95, 41, lift=-.5), 88, life.place
    # Goes down gradually, because waggons would rear up before a sudden descent.
    sink = lambda end, beyond: (end + beyond) / 2 + UP * 3
    path = [*path[:41], sink(path[40], path[41]), *path[41:], sink(path[0], path[-1])]
    gap = share(path, 10.6)
    rails(place, [path[-1], *path[:42]])
    for end, before in (path[0], path[1]), (path[40], path[39]):         # a wood hides each end of the visible track
        out = unit((end - before) * (1, 0, 1)) * 5
        inwards = unit(vec(0, 0, MIDDLE) - end * (1, 0, 1))
        side, foot, uphill = np.cross(UP, inwards), end + inwards * 5 + out - UP * 7.6, unit(UP * 1.7 - inwards)
        place.section('Trees')
        shade = foot + inwards * .5 + UP * .6 + uphill * 1.6
        place.sheet([shade + side * 13 * math.cos(a) + uphill * 3.6 * math.sin(a) for a in np.linspace(0, 2 * math.pi, 9)[:-1]], UP, '7C7A3C')
        for k, colour in enumerate(('C93F3A', 'F08A2C', 'E4572E', 'F5B335', 'C93F3A', 'E4572E', 'F08A2C')):
            row, x = (0, 7 * (k - 1.5)) if k < 4 else (1, 7 * (k - 5))
            # No tree touches the one before.
            maple(place, foot + inwards * (.8 + 1.6 * k) + side * x + UP * 4.2 * (1 - row), 4 + k % 2 * .5, colour)
    for name, start, colour, waggons in (('Red', .5, 'B0413E', ('sun', '4E7A46', 'cream')), ('Blue', .045, 'rival dark', ('cream', 'tangerine'))):
        life.traveller(f'{name}Engine', path, seconds, start)
        place.box((-2.6, 3.9, 0), (1.9, 2.5, 1.9), colour, shade=(.7, 1))
        place.box((-2.6, 6.7, 0), (2.4, .35, 2.3), 'ink')
        place.quad((-3.7, 4.2, -2.15), (-1.5, 4.2, -2.15), (-1.5, 5.8, -2.15), (-3.7, 5.8, -2.15), 'FFE7B8', 1, TOWARDS_PLATE)
        place.turned((-1, 3.5, 0), [(0, 1.7, colour), (4.8, 1.7, 'sun'), (5.1, 0, 'ink')], 7, axis=(1, 0, 0))
        place.turned((2.7, 4.9, 0), [(0, .55, 'ink'), (1.9, 1.0, 'sun'), (2.5, 1.0, 'sun')], 6)
        wheels(place, (-3.2, 0, 3.0), 1.3)
        for k, paint in enumerate(waggons):
            life.traveller(f'{name}Waggon{k + 1}', path, seconds, start - gap * (k + 1))
            place.box((0, 3.4, 0), (4.3, 1.8, 1.9), paint, shade=(.7, 1))
            place.box((0, 5.5, 0), (4.6, .35, 2.2), 'ink')
            for x in (-2.6, 0, 2.6):
                place.quad((x - .8, 3.2, -2.15), (x + .8, 3.2, -2.15), (x + .8, 4.5, -2.15), (x - .8, 4.5, -2.15), 'night', 1, TOWARDS_PLATE)
            wheels(place, (-2.8, 2.8), 1.1)
        life.puffs('TrainPuff', 5, path, seconds, start + gap * .24, (0, 7.6, 0), (-3, 9, 0), 2.6, 2.1, 'white')


def rails(place, way):
    """Add the track on a low bank of gravel, as seen from the park."""
    place.section('Town')
    for a, b in zip(way, way[1:]):
        inwards = unit(vec(0, 0, MIDDLE) - (a + b) / 2)
        for low, high, foot, out, colour in ((-2.4, -.4, 3.3, 2.2, 'E3B58C'), (-.4, .25, 2.3, 2.3, 'ink')):      # above the slope
            place.quad(a + inwards * foot + UP * low, b + inwards * foot + UP * low, b + inwards * out + UP * high, a + inwards * out + UP * high, colour, 1,
                       inwards)


def wheels(place, places, radius):
    for x in places:
        place.turned((x, radius, -1.9), [(0, radius, 'ink'), (.25, 0, 'ink')], 8, axis=TOWARDS_PLATE)


def flock(life):
    """Add sheep that hop over the hill, and a small dog behind them."""
    path, seconds = ridge(life.place, 235, .42, 15, lift=-.3), 60
    gap = share(path, 6.2)
    for k in range(6):
        if life.traveller('Sheep', path, seconds, .46 - gap * (k + k % 3 * .2), hop=1.1, hopSeconds=1.1, phase=round(k * .37 % 1, 2)):
            for x in (-1.5, -.8, .8, 1.5):
                limb(life.place, (x, 1.6), (x, 0), .26, 'ink')
            fleece(life.place, (0, 2.7), (2.5, 1.75), 'white', 8)
            fleece(life.place, (2.5, 3.5), (.85, 1.05), 'ink', 0, -.3)
            limb(life.place, (2.1, 4.0), (1.2, 3.6), .3, 'ink', -.35)
            fleece(life.place, (2.3, 4.5), (.8, .5), 'white', 4, -.4)
            fleece(life.place, (2.8, 3.7), (.16, .2), 'white', 0, -.45)
    life.traveller('SheepDog', path, seconds, .46 - gap * 7.2, hop=.8, hopSeconds=.6)
    for x in (-1.5, -.9, .9, 1.4):
        limb(life.place, (x, 1.6), (x, 0), .24, 'white')
    limb(life.place, (-1.7, 2.2), (-2.9, 3.8), .3, 'wood dark')
    fleece(life.place, (0, 2.1), (2.1, 1.0), 'wood dark')
    fleece(life.place, (1.6, 2.3), (.7, .95), 'white', 0, -.2)
    fleece(life.place, (2.2, 3.5), (.95, .85), 'wood dark', 0, -.3)
    fleece(life.place, (2.9, 3.2), (.6, .42), 'white', 0, -.4)
    limb(life.place, (1.7, 4.1), (1.4, 2.9), .35, '8C412C', -.45)
    fleece(life.place, (3.4, 3.35), (.17, .15), 'ink', 0, -.45)


def fleece(place, middle, half, colour, curls=0, lift=0.):
    """Add a round part of an animal that is seen from its side."""
    place.cut_out(vec(*middle, lift) * ANIMAL, np.array(half) * ANIMAL, colour, TOWARDS_PLATE, curls)


def limb(place, a, b, half, colour, lift=.05):
    """Add a limb of an animal that is seen from its side."""
    a, b = vec(*a, lift) * ANIMAL, vec(*b, lift) * ANIMAL
    across = unit(np.cross(b - a, TOWARDS_PLATE)) * half * ANIMAL
    place.quad(a - across, a + across, b + across * .7, b - across * .7, colour, [1, 1, .6, .6], TOWARDS_PLATE)


def regatta(life):
    """Add yachts and a steamer that go round the island in one row. They have the same speed, so that none hides another."""
    place, seconds, ships = life.place, 500, 13
    seen = np.linspace(-2.35, 2.35, 40)
    # Faster where they are out of sight.
    path = [around(a, 217 + 85 * math.sin(a) ** 2, -AFLOAT) for a in (*seen, 2.75, math.pi, -2.75)]
    start = lambda k: (k + .35) / ships
    for k in range(ships):
        if k == STEAMER:
            continue
        colour, stripe = (('tangerine', 'cream'), ('sky', 'FFE9C4'), ('sun', 'cream'), ('mint', 'FFE9C4'))[k % 4]
        if life.traveller(f'Sail{k % 4 + 1}', path, seconds, start(k)):
            _yacht(place, 15 + 1.2 * (k % 4), colour, stripe)
            _wake(place, 17 + k % 4, 3.2)
    start = start(STEAMER)
    life.traveller('Steamer', path, seconds, start)
    place.box((0, 3.4, 0), (17, 3.4, 4), 'C2284F', top='wood', shade=(.6, 1))
    _wake(place, 22, 6)
    place.box((-1, 10, 0), (10, 3.3, 3.2), 'white', top='white', shade=(.8, 1))
    place.box((0, 15.6, 0), (6.5, 2.3, 2.8), 'white', shade=(.85, 1))
    for side in (1, -1):
        for x, y, away in ((-6, 10.4, 3.3), (-2, 10.4, 3.3), (2, 10.4, 3.3), (6, 10.4, 3.3), (-4.5, 16, 2.9), (-1.5, 16, 2.9), (1.5, 16, 2.9), (4.5, 16, 2.9)):
            place.turned((x, y, away * side), [(0, 1, 'night'), (.1, 0, 'night')], 10, axis=(0, 0, side))
    place.box((0, 18.1, 0), (7.1, .25, 3.3), 'sky')
    place.turned((-1, 18, 0), [(0, 2.3, 'coral'), (1.8, 2.3, 'coral'), (1.8, 2.35, 'white'), (3.2, 2.35, 'white'), (3.2, 2.3, 'coral'), (4.8, 2.3, 'coral'),
                               (4.8, 2.5, 'ink'), (6.5, 2.5, 'ink'), (6.5, 0, 'ink')], 9)
    for x in (10, -12):                          # masts for flags; behind the stands, no more of the ship is visible
        place.box((x, 13, 0), (.25, 13, .25), 'white')
    line = lambda share: vec(10 - 22 * share, 25.5 - 5 * math.sin(share * math.pi), .3)
    for k in range(11):
        if k not in (4, 5, 6):                   # the funnel is here
            a, b = line(k / 11 + .01), line((k + .8) / 11)
            for side in (1, -1):
                place.add([a, b, (a + b) / 2 - UP * 1.9], vec(0, 0, side), [(0, 1, 2)], ('coral', 'sun', 'sky', 'white')[k % 4])
    life.puffs('SteamerPuff', 4, path, seconds, start, (0, 26, 0), (-7, 12, 0), 6, 3.0, 'white')


def _wake(place, long, wide):
    """Add foam around and behind a ship."""
    at = lambda x, z: vec(x * long, AFLOAT - .35, z * wide)
    place.add([at(1, 0), at(.5, .8), at(-.5, 1), at(-1.5, .6), at(-1.2, 0), at(-1.5, -.6), at(-.5, -1), at(.5, -.8)], UP,
              [(4, k, k + 1) for k in (0, 1, 2, 5, 6)] + [(4, 7, 0)], 'E4F7FF')


def _yacht(place, size, colour, stripe):
    """Add a yacht that is seen from both sides."""
    p = lambda x, y, z=0.: vec(x, y, z) * size
    deck = [p(-.62, .24, -.1), p(.5, .24, -.14), p(.86, .28), p(.5, .24, .14), p(-.62, .24, .1)]
    place.add(deck, UP, [(0, 1, 2), (0, 2, 3), (0, 3, 4)], 'wood')
    place.box(p(.02, .95), vec(.014, .85, .014) * size, 'cream')
    for side in (1, -1):
        place.add([p(0, 1.8), p(0, 1.67), p(-.24, 1.735)], vec(0, 0, side), [(0, 1, 2)], colour)
    for side in (1, -1):
        ahead = unit(vec(0, 1, .3 * side))       # thin sails are bright on both sides
        hull = [p(-.62, .24, .1 * side), p(.86, .28), p(.52, -.02, .08 * side), p(-.5, -.02, .08 * side)]
        below = [hull[0] - UP * size * .07, hull[1] - UP * size * .07]
        place.add([*below, *hull[2:]], vec(0, 0, side), [(0, 1, 2), (0, 2, 3)], 'white', [1, 1, .5, .5])
        place.quad(hull[0] + UP * size * .02, hull[1] + UP * size * .02, *below[::-1], colour, 1, vec(0, 0, side))
        luff = lambda share: (p(.06, .34 + 1.38 * share), p(.64 - .58 * share, .34 + 1.38 * share))
        for low, high, tint in ((0, .5, stripe), (.5, .66, colour), (.66, 1, stripe)):
            place.quad(*luff(low), *luff(high)[::-1], tint, [.85 + .15 * low, 1, 1, .85 + .15 * high], ahead)
        place.add([p(-.02, .30), p(-.02, .98), p(-.44, .98), p(-.60, .30)], ahead, [(0, 1, 2), (0, 2, 3)], colour, [.85, .95, .9, .8])
        place.add([p(-.02, .98), p(-.02, 1.66), p(-.44, .98)], ahead, [(0, 1, 2)], stripe, [.95, 1, .9])


def sky_lanterns(life):
    """Add lanterns that rise from the pier one after another and drift over the bay, below the match's score."""
    chance = random.Random(7)
    for k in range(9):
        foot = vec(chance.uniform(-52, 64), 9, chance.uniform(165, 205))
        if life.traveller('SkyLantern', [foot], 1, turns=False, rise=[round(chance.uniform(6, 16), 1), 26, 160], life=34, phase=round(k / 9, 3),
                          swells=False):
            life.place.turned((0, 0, 0), [(-1.6, .9, 'sun'), (.2, 1.35, 'FFD97A'), (1.4, 1.1, 'tangerine'), (2.0, 0, 'coral')], 7)


def skaters(life):
    """Add skaters who circle on the frozen pond, each at a different speed."""
    for k, colour in enumerate(('coral', 'sun', 'mint', 'tangerine', 'rival')):
        reach = .45 + .09 * k
        way = [vec(POND[0] + 13 * reach * math.cos(a), 0, POND[1] + 21 * reach * math.sin(a)) for a in np.linspace(0, 2 * math.pi, 13)[:-1]]
        life.traveller(f'Skater{k + 1}', way, 16 + 3 * k, k * .37)
        place = life.place
        peg(place, (-.2, 0, 0), 1, colour, 'white', lean=.8)
        place.turned((-.5, 1.2, .3), [(0, .3, 'ink'), (1.8, .2, 'ink')], 5, axis=(-1, -.4, .2))


KINDS = {'Windmill': flock, 'Harbor': regatta, 'Maple': trains, 'Snowcap': skaters, 'Lantern': sky_lanterns}


def bring(place, style):
    """Add everything that travels in a park, and return it for the park's description."""
    life = Life(place)
    if style.name in KINDS:
        KINDS[style.name](life)
    return {'travellers': life.travellers}
