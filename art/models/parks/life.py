"""What moves far away, in each park something of its own. It keeps above the calm backdrop, out of the way of the ball.

Travellers are modelled at the origin, heading along +x, and go round a closed path whose nodes are reached at even times: where nodes
lie far apart, they hurry. Puffs rise from a traveller's way, or from a place, swell and vanish."""
import math
import random

import numpy as np

from scenery import UP, unit, vec
from surroundings import MIDDLE, POND, around, maple
from yards import peg

TOWARDS_PLATE = (0, 0, -1)
STEAMER = 4                                      # its place in the row of ships
AFLOAT = 2.2                                     # how deep ships' keels lie
ANIMAL = .62                                     # their size: in the films they are seen behind people


class Life:
    def __init__(self, place):
        self.place, self.travellers = place, []

    def traveller(self, name, path, seconds, start=0., turns=True, **more):
        """start: share of the round at which it begins. more: hop and hopSeconds; rise, life and swells for puffs. True: it is the first
        of its name and wants a shape; the others are copies of it, drawn together with it"""
        is_new = name not in self.place.sections
        self.place.section(name)
        self.travellers.append({'mesh': name, 'path': [[round(float(c), 2) for c in node] for node in path], 'seconds': seconds,
                                'start': round(start % 1, 4), 'turns': turns, **more})
        return is_new

    def puffs(self, name, count, path, seconds, start, above, rise, life, size, colour):
        """above: from the way to where they come out"""
        for k in range(count):
            if self.traveller(name, [node + vec(*above) for node in path], seconds, start, turns=False, rise=list(rise), life=life,
                              phase=round(k / count, 3)):
                self.place.cut_out((0, 0, 0), (size * 1.2, size * .9), colour, TOWARDS_PLATE, curls=5, dark=.7)


def ridge(place, distance, reach, steps, behind=16., lift=0.):
    """over a ring of hills from left to right, and back unseen behind it"""
    points = np.concatenate([shape[0] for shape in place.sections['Hills']]) - vec(0, 0, MIDDLE)
    far = distance * 1.06
    tops = points[abs(np.hypot(points[:, 0], points[:, 2]) - far) < .5]
    angles = np.arctan2(tops[:, 0], tops[:, 2])
    order = np.argsort(angles)
    top = lambda angle: float(np.interp(angle, angles[order], tops[order, 1]))
    way = [around(a, far, top(a) + lift) for a in np.linspace(-reach, reach, steps)]
    return way + [around(a, far + behind, top(a) - behind) for a in (reach * 1.08, reach * .4, -reach * .4, -reach * 1.08)]


def share(path, metres):
    """of the round, where travellers are seen"""
    return metres / np.linalg.norm(path[1] - path[0]) / len(path)


def trains(life):
    """two that puff over the hill behind the old town, half a round apart"""
    path, seconds, place = ridge(life.place, 240, .95, 41, lift=-.5), 88, life.place
    sink = lambda end, beyond: (end + beyond) / 2 + UP * 3              # not at once: waggons would rear up before it
    path = [*path[:41], sink(path[40], path[41]), *path[41:], sink(path[0], path[-1])]
    gap = share(path, 10.6)
    rails(place, [path[-1], *path[:42]])
    for end, before in (path[0], path[1]), (path[40], path[39]):         # there they go into a wood
        out = unit((end - before) * (1, 0, 1)) * 5
        inwards = unit(vec(0, 0, MIDDLE) - end * (1, 0, 1))
        side, foot, uphill = np.cross(UP, inwards), end + inwards * 5 + out - UP * 7.6, unit(UP * 1.7 - inwards)
        place.section('Trees')
        shade = foot + inwards * .5 + UP * .6 + uphill * 1.6
        place.sheet([shade + side * 13 * math.cos(a) + uphill * 3.6 * math.sin(a) for a in np.linspace(0, 2 * math.pi, 9)[:-1]], UP, '7C7A3C')
        for k, colour in enumerate(('C93F3A', 'F08A2C', 'E4572E', 'F5B335', 'C93F3A', 'E4572E', 'F08A2C')):
            row, x = (0, 7 * (k - 1.5)) if k < 4 else (1, 7 * (k - 5))
            maple(place, foot + inwards * (.8 + 1.6 * k) + side * x + UP * 4.2 * (1 - row), 4 + k % 2 * .5, colour)      # each clear of the last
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
    """on a low bank of gravel, as the park sees them"""
    place.section('Town')
    for a, b in zip(way, way[1:]):
        inwards = unit(vec(0, 0, MIDDLE) - (a + b) / 2)
        for low, high, foot, out, colour in ((-2.4, -.4, 3.3, 2.2, 'E3B58C'), (-.4, .25, 2.3, 2.3, 'ink')):      # clear of the slope
            place.quad(a + inwards * foot + UP * low, b + inwards * foot + UP * low, b + inwards * out + UP * high, a + inwards * out + UP * high, colour, 1,
                       inwards)


def wheels(place, places, radius):
    for x in places:
        place.turned((x, radius, -1.9), [(0, radius, 'ink'), (.25, 0, 'ink')], 8, axis=TOWARDS_PLATE)


def flock(life):
    """sheep that skip over the hill, and a small dog behind them"""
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
    """a round part of an animal, as the park sees it from its side"""
    place.cut_out(vec(*middle, lift) * ANIMAL, np.array(half) * ANIMAL, colour, TOWARDS_PLATE, curls)


def limb(place, a, b, half, colour, lift=.05):
    """of an animal seen from its side"""
    a, b = vec(*a, lift) * ANIMAL, vec(*b, lift) * ANIMAL
    across = unit(np.cross(b - a, TOWARDS_PLATE)) * half * ANIMAL
    place.quad(a - across, a + across, b + across * .7, b - across * .7, colour, [1, 1, .6, .6], TOWARDS_PLATE)


def regatta(life):
    """tall sails and a steamer go round the island in one row, at one pace: none is ever before another"""
    place, seconds, ships = life.place, 500, 13
    seen = np.linspace(-2.35, 2.35, 40)
    path = [around(a, 217 + 85 * math.sin(a) ** 2, -AFLOAT) for a in (*seen, 2.75, math.pi, -2.75)]      # they hurry where nobody sees them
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
    for x in (10, -12):                          # dressed over all: behind the stands no more than that is seen of her
        place.box((x, 13, 0), (.25, 13, .25), 'white')
    line = lambda share: vec(10 - 22 * share, 25.5 - 5 * math.sin(share * math.pi), .3)
    for k in range(11):
        if k not in (4, 5, 6):                   # the funnel
            a, b = line(k / 11 + .01), line((k + .8) / 11)
            for side in (1, -1):
                place.add([a, b, (a + b) / 2 - UP * 1.9], vec(0, 0, side), [(0, 1, 2)], ('coral', 'sun', 'sky', 'white')[k % 4])
    life.puffs('SteamerPuff', 4, path, seconds, start, (0, 26, 0), (-7, 12, 0), 6, 3.0, 'white')


def _wake(place, long, wide):
    """foam round a ship, and behind it"""
    at = lambda x, z: vec(x * long, AFLOAT - .35, z * wide)
    place.add([at(1, 0), at(.5, .8), at(-.5, 1), at(-1.5, .6), at(-1.2, 0), at(-1.5, -.6), at(-.5, -1), at(.5, -.8)], UP,
              [(4, k, k + 1) for k in (0, 1, 2, 5, 6)] + [(4, 7, 0)], 'E4F7FF')


def _yacht(place, size, colour, stripe):
    """both sides show"""
    p = lambda x, y, z=0.: vec(x, y, z) * size
    deck = [p(-.62, .24, -.1), p(.5, .24, -.14), p(.86, .28), p(.5, .24, .14), p(-.62, .24, .1)]
    place.add(deck, UP, [(0, 1, 2), (0, 2, 3), (0, 3, 4)], 'wood')
    place.box(p(.02, .95), vec(.014, .85, .014) * size, 'cream')
    for side in (1, -1):
        place.add([p(0, 1.8), p(0, 1.67), p(-.24, 1.735)], vec(0, 0, side), [(0, 1, 2)], colour)
    for side in (1, -1):
        ahead = unit(vec(0, 1, .3 * side))       # thin sails shine on both sides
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
    """they rise from the pier one after another, and the wind takes them out over the bay, where they stay below the match's score"""
    chance = random.Random(7)
    for k in range(9):
        foot = vec(chance.uniform(-52, 64), 9, chance.uniform(165, 205))
        if life.traveller('SkyLantern', [foot], 1, turns=False, rise=[round(chance.uniform(6, 16), 1), 26, 160], life=34, phase=round(k / 9, 3),
                          swells=False):
            life.place.turned((0, 0, 0), [(-1.6, .9, 'sun'), (.2, 1.35, 'FFD97A'), (1.4, 1.1, 'tangerine'), (2.0, 0, 'coral')], 7)


def skaters(life):
    """rounds on the frozen pond, each at a pace of their own"""
    for k, colour in enumerate(('coral', 'sun', 'mint', 'tangerine', 'rival')):
        reach = .45 + .09 * k
        way = [vec(POND[0] + 13 * reach * math.cos(a), 0, POND[1] + 21 * reach * math.sin(a)) for a in np.linspace(0, 2 * math.pi, 13)[:-1]]
        life.traveller(f'Skater{k + 1}', way, 16 + 3 * k, k * .37)
        place = life.place
        peg(place, (-.2, 0, 0), 1, colour, 'white', lean=.8)
        place.turned((-.5, 1.2, .3), [(0, .3, 'ink'), (1.8, .2, 'ink')], 5, axis=(-1, -.4, .2))


KINDS = {'Windmill': flock, 'Harbor': regatta, 'Maple': trains, 'Snowcap': skaters, 'Lantern': sky_lanterns}


def bring(place, style):
    """all that travels in a park, for its description"""
    life = Life(place)
    if style.name in KINDS:
        KINDS[style.name](life)
    return {'travellers': life.travellers}
