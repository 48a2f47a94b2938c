"""Buildings and other things beside the parks, from barns to merry-go-rounds. They face the camera that follows fouls."""
import math

import numpy as np

from palette import mixed
from scenery import UP, unit, vec

EYE = vec(0, 0, -12)                             # the camera that follows fouls is above this point


class Spot:
    """A place with its own axes, as seen from that camera: u to the right, y up, v away."""
    def __init__(self, place, x, z):
        self.place, self.at, self.back = place, vec(x, 0, z), unit(vec(x, 0, z) - EYE)
        self.right = vec(self.back[2], 0, -self.back[0])
        self.sunny = unit(UP - self.back)        # normal of a front that is bright at every hour

    def __call__(self, u, y=0., v=0.):
        return self.at + self.right * u + UP * y + self.back * v

    def keeps_view(self, wide):
        """Reserve the spot and the ground in front, so that no tree hides it."""
        for v in (0, -1.4, -2.6):
            self.place.takes(self(0, 0, v * wide), wide)

    def front(self, outline, v, colour, shade=1.):
        """Add a convex polygon of (u, y). Its first two corners are at its foot."""
        self.place.add([self(u, y, v) for u, y in outline], self.sunny, [(0, i, i + 1) for i in range(1, len(outline) - 1)], colour,
                       shade if np.isscalar(shade) else [shade[y > outline[0][1]] for _, y in outline])

    def panel(self, u0, u1, low, high, v, colour, shade=1.):
        self.front([(u0, low), (u1, low), (u1, high), (u0, high)], v, colour, shade)

    def roof(self, eaves, ridge, v0, v1, colour, trim):
        """Add a symmetrical roof over a gable. eaves: (u, y) corners of its right half, except for the ridge."""
        corners = [*eaves, ridge]
        for side in (1, -1):
            for (a, low), (b, high) in zip(corners, corners[1:]):
                self.place.quad(self(a * side, low, v0), self(a * side, low, v1), self(b * side, high, v1), self(b * side, high, v0), colour, 1,
                                unit(self.right * side * (high - low) + UP * (a - b)))
                edge = lambda u, y: self(u * side, y, v0 - .02)
                self.place.quad(edge(a, low - .5), edge(a, low), edge(b, high), edge(b, high - .5), trim, 1, self.sunny)

    def sides(self, half, high, deep, colour):
        for side in (1, -1):
            self.place.quad(self(half * side), self(half * side, 0, deep), self(half * side, high, deep), self(half * side, high), colour, [.5, .5, .9, .9],
                            self.right * side)


def peg(place, foot, size, coat, hat, lean=0.):
    """Add a person who takes a walk. lean: forwards, along x."""
    foot = vec(*foot)
    at = lambda x, y: foot + vec(x * lean, y, 0) * size
    body = (0, .3, 'ink'), (1.3, .5, coat), (1.3, .85, coat), (2.8, .55, coat), (3.1, 0, coat)
    place.turned(foot, [(high * size, wide * size, colour) for high, wide, colour in body], 7, axis=(lean * .3, 1, 0), shade=[.5, .7, .8, 1, 1])
    place.blob(at(1, 3.5), .75 * size, 'fair skin', 7, shade=(.8, 1))
    place.turned(at(1, 3.85), [(0, .76 * size, hat), (.7 * size, .45 * size, hat), (1.1 * size, 0, hat)], 7)


def barn(spot, walls, roof, trim='cream'):
    """Add a barn with a gambrel roof, crossed beams on its door, and a silo."""
    place, long = spot.place, 13
    place.section('Town')
    spot.keeps_view(10)
    place.shadow(spot(3, 0, 6), 6, 6)
    spot.front([(-5.5, 0), (5.5, 0), (5.5, 5.4), (3.7, 8.6), (0, 10.2), (-3.7, 8.6), (-5.5, 5.4)], 0, walls, (.6, 1))
    spot.sides(5.5, 5.4, long, walls)
    spot.roof([(6.1, 4.9), (3.9, 8.9)], (0, 10.6), -.7, long, roof, trim)
    spot.panel(-2.5, 2.5, 0, 4.6, -.1, trim)
    spot.panel(-2.1, 2.1, 0, 4.2, -.18, mixed(walls, 'ink', .2))
    for side in (1, -1):
        place.quad(spot(-2.1 * side, 0, -.26), spot(-1.6 * side, 0, -.26), spot(2.1 * side, 4.2, -.26), spot(1.6 * side, 4.2, -.26), trim, 1, spot.sunny)
    spot.panel(-1.0, 1.0, 6.1, 7.9, -.1, trim)
    spot.panel(-.7, .7, 6.4, 7.6, -.18, 'night')
    place.turned(spot(9, 0, 5), [(0, 2.2, 'F2D3A0'), (8.6, 2.2, roof), (10, 1.5, roof), (10.6, 0, roof)], 10, shade=[.6, 1, 1, 1])


def beds(spot, wide, deep, count, colours, high=.7):
    """Add long rows of flowers or vines, each with a single colour above its leaves."""
    spot.place.section('Town')
    for k in range(count):
        v0, v1 = ((k + part) / count * deep - deep / 2 for part in (.1, .82))
        spot.panel(-wide / 2, wide / 2, 0, high, v0, 'leaf', (.3, 1))
        spot.place.quad(spot(-wide / 2, high, v0), spot(wide / 2, high, v0), spot(wide / 2, high, v1), spot(-wide / 2, high, v1),
                        colours[k % len(colours)], 1, UP)


def bales(spot, places):
    """Add rolled bales of hay."""
    spot.place.section('Trees')
    ahead = unit(spot.right * .5 - spot.back)
    for u, v in places:
        spot.place.shadow(spot(u, 0, v), 1.5, 2)
        spot.place.turned(spot(u, 1.5, v) - ahead, [(0, 1.6, 'wood'), (2.2, 1.6, 'FFE58A'), (2.2, 1.1, 'sun'), (2.2, .5, 'FFE58A'), (2.2, 0, 'sun')], 9, axis=ahead)


def orchard(spot, tree, colours, rows, columns, gap, size, chance):
    """Add trees in rows."""
    for row in range(rows):
        for column in range(columns):
            at = spot((column - (columns - 1) / 2) * gap, 0, (row - (rows - 1) / 2) * gap * 1.15)
            spot.place.growing.append((tree, [spot.place.on_ground(at, -.1)], size * chance.uniform(.9, 1.1), chance.choice(colours), {}))


def pumpkins(spot, rows, columns, chance):
    """Add a field of ripe pumpkins."""
    spot.place.section('Trees')
    for row in range(rows):
        for column in range(columns):
            size, at = chance.uniform(.8, 1.3), spot((column - columns / 2) * 4 + chance.uniform(-.8, .8), 0, (row - rows / 2) * 4.4 + chance.uniform(-.8, .8))
            spot.place.blob(at + UP * .1, (size, size * 1.2, size), chance.choice(('tangerine', 'F5A235')), 7, half=True)


def volleyball(spot):
    """Add a volleyball court on the sand."""
    place = spot.place
    place.section('Ground')
    for half, deep, colour, height in ((9.4, 5.4, 'white', -.05), (9, 5, 'F9E9C2', -.02)):
        place.quad(spot(-half, height, -deep), spot(half, height, -deep), spot(half, height, deep), spot(-half, height, deep), colour, 1, UP)
    place.section('Town')
    for v in (-5.4, 5.4):
        place.box(spot(0, 1.9, v), (.14, 1.9, .14), 'coral')
    for low, high, colour in ((2.0, 3.5, 'white'), (2.2, 3.3, 'mint')):
        for side in (1, -1):
            out = spot.right * side
            place.quad(spot(.05 * side, low, -5.3), spot(.05 * side, low, 5.3), spot(.05 * side, high, 5.3), spot(.05 * side, high, -5.3), colour, 1, out)


def surfboards(spot, colours):
    """Add surfboards that are stuck into the sand."""
    spot.place.section('Town')
    for k, colour in enumerate(colours):
        middle, lean = (k - (len(colours) - 1) / 2) * 1.9, .12 * math.sin(k * 2.3)
        for wide, high, v, tone in ((.62, 2.1, 0, colour), (.12, 1.7, -.08, 'white')):
            turns = np.linspace(0, 2 * math.pi, 11)[:-1] - math.pi / 2
            spot.front([(middle + wide * math.cos(t) + lean * math.sin(t), 1.6 + high * math.sin(t)) for t in turns], v, tone)


def hut(spot, colour, wide=1.9, high=3.2):
    """Add a striped beach hut with a pointed roof."""
    spot.place.takes(spot(0, 0, 1.5), 2.6)
    spot.front([(-wide, 0), (wide, 0), (wide, high), (0, high + 1.7), (-wide, high)], 0, colour, (.7, 1))
    for u in (-1.32, .78):
        spot.panel(u, u + .54, 0, high, -.06, 'white', (.8, 1))
    spot.panel(-.55, .55, 0, high * .78, -.1, mixed(colour, 'ink', .35))
    spot.sides(wide, high, 3, colour)
    spot.roof([(wide * 1.2, high - .1)], (0, high + 1.9), -.5, 3.2, 'white', 'white')


def chapel(spot, walls, roof):
    """Add a chapel with a tower that rises above the trees."""
    place = spot.place
    place.section('Town')
    spot.keeps_view(7)
    place.shadow(spot(0, 0, 5), 6, 10)
    spot.front([(-4.6, 0), (4.6, 0), (4.6, 5.6), (0, 9.8), (-4.6, 5.6)], 0, walls, (.7, 1))
    spot.sides(4.6, 5.6, 14, walls)
    spot.roof([(5.2, 5.2)], (0, 10.2), -.6, 14, roof, 'cream')
    tower = spot(0, 0, -1.2)
    turn = math.atan2(spot.back[0], spot.back[2])
    place.box(tower + UP * 6.5, (2.1, 6.5, 2.1), walls, turn=turn, shade=(.7, 1))
    place.box(tower + UP * 13.1, (2.5, .25, 2.5), 'cream', turn=turn)
    place.turned(tower + UP * 13.3, [(0, 2.7, roof), (7, 0, roof)], 8, shade=[.85, 1])
    place.turned(tower + UP * 20.1, [(0, .35, 'sun'), (.8, .35, 'sun'), (.8, 0, 'sun')], 6)
    arch = lambda low, high, wide: [(-wide, low), (wide, low), *((wide * math.cos(a), high + wide * math.sin(a)) for a in np.linspace(0, math.pi, 5))]
    spot.front(arch(0, 2.6, 1.1), -3.4, roof)
    spot.front(arch(9.6, 11, .8), -3.4, 'night')
    for u in (-3.2, 3.2):
        spot.front(arch(2.2, 3.8, .55), -.1, 'FFE08A')


def big_top(spot, colour, stripe):
    """Add the tent of a travelling circus."""
    place = spot.place
    place.section('Town')
    spot.keeps_view(12)
    place.turned(spot.at, [(0, 10.5, colour), (4.6, 10.5, colour), (4.6, 11.2, colour), (8.4, 5.2, colour), (12.6, .7, colour), (13, 0, colour)], 20,
                 shade=[.5, .8, .9, 1, 1, 1], stripes=stripe)
    spot.front([(-2, 0), (2, 0), (1.5, 3.4), (0, 4.6), (-1.5, 3.4)], -10.8, 'FFD97A')
    place.box(spot(0, 14.4), (.12, 1.8, .12), 'cream')
    place.add([spot(0, 16.2), spot(0, 14.8), spot(2.8, 15.5)], spot.sunny, [(0, 1, 2)], 'sun')
    for angle in np.linspace(0, 2 * math.pi, 15)[:-1]:
        place.turned(spot(11.3 * math.sin(angle), 4.3, -11.3 * math.cos(angle)), [(-.5, 0, 'FFD97A'), (0, .5, 'FFF3B0'), (.5, 0, 'FFF3B0')], 5)


def merry_go_round(spot, colours):
    """Add a merry-go-round that turns."""
    place, at = spot.place, spot.at
    place.section('Town')
    spot.keeps_view(9)
    place.turned(at, [(0, 8, 'F48FD0'), (.9, 8, 'FFD97A'), (.9, 0, 'FFD97A')], 18, shade=[.6, 1, 1])
    place.spinning('MerryGoRound', at + UP * 4, (0, 1, 0), 16)
    place.turned(at, [(.9, 1.6, 'FFD97A'), (7, 1.6, 'FFD97A')], 8)
    place.turned(at + UP * 6.4, [(0, 7.6, colours[0]), (.9, 7.9, colours[0]), (3.9, 1.2, colours[0]), (4.9, 0, 'sun')], 16, shade=[.75, 1, 1, 1], stripes='cream')
    for k in range(8):
        angle, colour = k * math.pi / 4, colours[k % 4]
        seat, along = at + vec(6 * math.sin(angle), 2.6 + .5 * (-1) ** k, 6 * math.cos(angle)), vec(math.cos(angle), 0, -math.sin(angle))
        place.box(seat * (1, 0, 1) + UP * 3.7, (.13, 2.8, .13), 'cream')
        place.turned(seat - along * 1.1, [(0, .3, colour), (.4, .75, colour), (1.8, .7, colour), (2.2, 0, colour)], 6, axis=along)
        place.turned(seat + along * .8, [(0, .4, colour), (1.5, .42, colour), (1.9, 0, colour)], 5, axis=unit(along + UP * 1.6))


def ice(spot, wide, deep):
    """Add a frozen pond with the marks of skates."""
    place = spot.place
    place.section('Ground')
    for grow, colour, height in ((1.12, 'FFFFFF', -.06), (1, '8FC7F2', -.03), (.82, 'A9D9F8', 0)):
        rim = [spot(wide * grow * math.cos(a) * (1 + .07 * math.sin(3 * a)), height, deep * grow * math.sin(a)) for a in np.linspace(0, 2 * math.pi, 27)[:-1]]
        place.add([*rim, spot(0, height)], UP, [(i, (i + 1) % 26, 26) for i in range(26)], colour)
    for share in (.35, .55, .7):
        arc = [(wide * share * math.cos(a), deep * share * math.sin(a)) for a in np.linspace(share * 9, share * 9 + 2.2, 8)]
        for (u0, v0), (u1, v1) in zip(arc, arc[1:]):
            place.quad(spot(u0, .03, v0), spot(u0, .03, v0 + .4), spot(u1, .03, v1 + .4), spot(u1, .03, v1), 'white', 1, UP)


def igloo(spot, size):
    place = spot.place
    place.section('Town')
    place.takes(spot.at, size * 1.3)
    place.shadow(spot.at, size, size)
    place.turned(spot.at, [(0, size, 'E4F1FF'), (size * .4, size * .93, 'D2E6FC'), (size * .42, size * .92, 'E4F1FF'), (size * .74, size * .66, 'D2E6FC'),
                           (size * .76, size * .64, 'F4FAFF'), (size, 0, 'F4FAFF')], 12, shade=[.7, 1, 1, 1, 1, 1])
    for grow, v, colour in ((1, -size * 1.18, 'F4FAFF'), (.7, -size * 1.2, '5C86C8')):
        reach = size * .42 * grow
        spot.front([(-reach, 0), (reach, 0), *((reach * math.cos(a), reach * (.5 + math.sin(a))) for a in np.linspace(0, math.pi, 7))], v, colour)
    spot.sides(size * .42, size * .3, size * .1, 'E4F1FF')
