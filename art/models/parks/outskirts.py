"""The land beside the stands, over which the camera follows fouls.

Each park has something different on either side. It's seen from far away, over the roof behind the plate, so everything is large
and calm.
"""
import math

import numpy as np

import surroundings as land
from fixtures import TOWERS
from landmarks import sailing_boat
from palette import PARTNERS
from people import WATCHED, Someone
from scenery import circle, unit, vec
from styles import BLOSSOM, LAWNS, WAY
from yards import (EYE, Spot, bales, barn, beds, big_top, chapel, hut, ice, igloo, merry_go_round, orchard, pumpkins, surfboards,
                   volleyball)

SIDES = (land.GAP, land.ROUND), (-land.ROUND, -land.GAP)         # the arcs beside the stands
BLOSSOMS = {'FFC4DE': 'F59CC6', 'FFD9E8': 'F9B4D3', 'FFB4D2': 'F08FBC'}  # {colour: unlit partner}; pink stays pink out of the sun
PARTNERS |= BLOSSOMS
PAVING = {'Windmill': 'F4E2B4', 'Harbor': 'FBF0D8', 'Maple': 'F3DDA2', 'Snowcap': 'C9DCF5', 'Lantern': WAY}
# Range of distances, and range of angles on both sides.
STROLLS = {'Harbor': (107, 111, 1.6, 2.25), 'Maple': (109, 113, 1.6, 2.2), 'Lantern': (110, 117, 1.6, 2.2)}
PALMS = ((1.33, 119), (1.40, 104), (1.48, 122), (1.82, 119), (1.86, 124), (2.27, 112),
         (2.33, 120))                            # (angle, distance)


def tower_beds(place, style):
    """Add a plinth among flowers for each light tower."""
    place.section('Towers')
    for x, z, _ in TOWERS:
        at = vec(x, -.1, z)
        place.takes(at, 6)
        place.turned(at, [(0, 5.2, style.hedge), (.7, 5.1, style.hedge), (1.1, 4.4, style.hedge), (1.0, 2.8, style.hedge)], 14, shade=[.2, .8, 1, .8])
        place.turned(at, [(0, 3, style.step_top), (1.6, 3, style.step_top), (1.9, 1.3, style.posts), (3.4, 1.1, style.posts), (3.4, 0, style.posts)], 10,
                     shade=[.4, 1, 1, 1, 1])
        for k, angle in enumerate(np.linspace(0, 2 * math.pi, 15)[:-1]):
            bloom, colour = at + vec(4.2 * math.sin(angle), .95, 4.2 * math.cos(angle)), ('coral', 'sun', 'white')[k % 3]
            place.turned(bloom, [(0, .62, colour), (.5, 0, colour)], 5)


def squares(place, style, chance):
    """Add the paved entrances between the stands, with a stall and some late visitors."""
    for side in (1, -1):
        middle = vec(side * 84, 0, 56)
        place.section('Ground')
        for radius, colour, height in ((17.5, style.step_top, -.09), (16.5, PAVING[style.name], -.05)):
            place.flat(circle(middle[0], middle[2], radius, 30), colour, height)
        land.stalls(place, chance, 1, 99, (side * 1.38, side * 1.38), style.awning[:1], land.LAMPLIGHT, middle)
        walkers(place, style, chance, [middle + vec(side * away * math.cos(angle), 0, away * math.sin(angle))
                                       for away, angle in ((8, -2.4), (9, -1.9), (11, -.5), (7, 2.6), (13, 2.9), (12, 1.9))])


def promenade(place, style):
    """Add a path from the entrances round behind the stands. It's empty, because only its edge is visible during fouls."""
    for side in (1, -1):
        way = [(side * angle, 76) for angle in np.linspace(1.55, land.ROUND, 13)]
        for half, colour, height in ((3.8, style.step_top, -.09), (3.2, PAVING[style.name], -.05)):
            land.ribbon(place, way, half, colour, height)


def strollers(place, style, chance):
    """Add people who take a walk outside the park."""
    near, far, first, last = STROLLS[style.name]
    for side in (1, -1):
        angles = [side * np.interp(k + chance.random(), (0, 6), (first, last)) for k in range(6)]
        walkers(place, style, chance, [land.around(angle, chance.uniform(near, far)) for angle in angles])


def walkers(place, style, chance, places):
    place.section('Trees')
    for at in places:
        place.shadow(at, .6, 1)
        Someone(place, style, chance, at, unit((WATCHED - at) * vec(1, 0, 1))).stroll()


def farm(place, chance):
    """Add a red barn with hay on the right, and tulips and an orchard in bloom on the left."""
    for arc in (land.FRONT, land.ROUND), (-land.ROUND, -land.FRONT):
        land.fields(place, chance, land.MEADOWS, (86, 97, 109, 124, 138, 156), arc, 30)
    barn(Spot(place, 124, 4), 'D9483F', '8C5A5E')
    bales(Spot(place, 128, 34), ((-9, 0), (-3, 5), (4, -2), (10, 4), (16, 0)))
    bales(Spot(place, 118, -34), ((-8, 2), (-1, -3), (6, 2)))
    beds(Spot(place, -122, -4), 46, 36, 6, ('coral', 'FF8FB0', 'sun', 'FFF6E2'))
    for x, z, columns in ((-130, 36, 5), (-116, -38, 4)):
        orchard(Spot(place, x, z), land.maple, tuple(BLOSSOMS), 2, columns, 8.5, 3.1, chance)
    for arc in ((1.3, 2.3), (-2.3, -1.3)):
        land.village(place, chance, 4, 154, 155, arc, ('cream', 'F2D3A0', 'white'), ('coral', 'C9694A', 'ember'), land.Garden('B4E27A', 'leaf'))


def beach(place, chance):
    """Add huts between palms, a game on the sand, and boats at a jetty."""
    walk = land.winding(87, 96, 4.1, (-land.ROUND, land.ROUND), 60)
    for half, colour, height in ((2.4, 'FBEBCB', -.1), (1.8, 'E2AD74', -.07)):
        land.ribbon(place, walk, half, colour, height)
    volleyball(Spot(place, 112, 62))
    surfboards(Spot(place, -108, 66), ('coral', 'sun', 'sky', 'mint', 'tangerine'))
    for side, rows, z in ((1, ((1.50, 1.76), (1.90, 2.2)), 22), (-1, ((1.60, 1.94), (2.08, 2.22)), 2)):
        place.section('Town')
        for k, angle in enumerate(angle for row in rows for angle in np.arange(*row, 5.6 / 114)):
            at = land.around(angle * side, 114)
            hut(Spot(place, at[0], at[2]), ('coral', 'sky', 'sun', 'mint')[k % 4])
        for angle, distance in PALMS:
            at = land.around((angle + (0 if side > 0 or angle < 1.6 else .19)) * side, distance, -.1)
            place.growing.append((land.palm, [at], chance.uniform(2.9, 3.7), chance.choice(('leaf', 'grass dark', 'mint')), {}))
        place.box((side * 154, .3, z), (18, .25, 1.7), 'wood dark', top='wood')
        for x in range(138, 172, 8):
            for edge in (-1.8, 1.8):
                place.box((side * x, .7, z + edge), (.28, .9, .28), 'wood dark')
        for x, aside, size, front, back in ((150, 10, 5.2, 'white', 'coral'), (162, -12, 5.6, 'sun', 'white'), (174, 16, 4.8, 'white', 'sky')):
            at = vec(side * x, -.5, z + aside)
            sailing_boat(place, at, size, front, back, unit((EYE - at) * (1, 0, 1)))
    beside_poles(place, land.palm, 4.6, ('leaf', 'mint', 'grass dark'))
    land.parasols(place, chance, 9, 120, 127, (1.5, 2.2), ('coral', 'sun', 'sky', 'mint'))
    land.parasols(place, chance, 9, 120, 127, (-2.2, -1.5), ('coral', 'sun', 'sky', 'mint'))


def market_town(place, chance):
    """Add a chapel on the right and a market on the left, among gardens."""
    for arc in SIDES:
        land.fields(place, chance, ['A6AE4C', 'D9C25A', '8FA24A', 'C9B850', 'CFA24A'], (80, 92, 106, 122), arc)
    pumpkins(Spot(place, 112, 74), 4, 6, chance)
    pumpkins(Spot(place, -112, 74), 4, 6, chance)
    chapel(Spot(place, 120, 2), 'cream', '3F7F78')
    land.stalls(place, chance, 7, 116, (-2.15, -1.6), ('coral', 'sun', 'mint', 'tangerine'), land.LAMPLIGHT, EYE)
    for arc in ((1.2, 2.35), (-2.35, -1.2)):
        land.forest(place, chance, land.maple, ['E4572E', 'F08A2C', 'C93F3A', 'F5B335'], 16, 122, 146, (3.4, 5.0), arc=arc)
    beside_poles(place, land.maple, 5.2, ('E4572E', 'F5B335', 'F08A2C'))


def beside_poles(place, tree, size, colours, **more):
    """Add trees behind the fence between foul pole and side stand, where balls come down."""
    for side in (1, -1):
        for k, angle in enumerate((1.13, 1.19, 1.26)):
            at = place.on_ground(land.around(angle * side, 126 + 7 * (k % 2)), -.1)
            place.growing.append((tree, [at], size * (1 - .1 * k), colours[k], more))


def winter_village(place, chance):
    """Add skaters on the right, and chalets and an igloo on the left."""
    for arc in SIDES:
        land.fields(place, chance, ['DDEAFB', 'E6F0FD', 'F6FBFF'], (84, 102, 122, 146), arc, 24)
    road = land.winding(92, 108, 3.1, (-land.ROUND, land.ROUND), 44)
    land.ribbon(place, road, 2.0, 'C9DCF5')
    for side in (1, -1):
        land.paling(place, [(angle, distance + 2.8) for angle, distance in road if angle * side > land.GAP], 'C98350')
    beside_poles(place, land.pine, 8.2, ('2B7A6B', '35907A', '2A6A70'), snow='white')
    ice(Spot(place, *land.POND), 24, 15)
    igloo(Spot(place, -112, -4), 4.6)
    walls = 'B5714A', 'C98350'
    for x, z in ((140, 36), (146, 2), (138, -34), (-140, 30), (-134, 6), (-142, -20), (-128, -42)):
        at = vec(x, 0, z)
        place.takes(at + unit(EYE - at) * 10, 6)                   # keeps its door in view
        land.house(place, at, chance.uniform(4.4, 5.4), chance.uniform(3.6, 4.4), chance.choice(walls), land.SLATE, chance, windows='sun',
                   turn=math.atan2(x, z + 12), garden=land.Garden('DDEBFB', '35907A', path='C9B8B4', flowers=('coral', 'sun')))
    land.snowmen(place, chance, 3, 113, 119, (-1.88, -1.55))
    land.snowmen(place, chance, 2, 92, 98, (1.34, 1.5))
    land.snowmen(place, chance, 2, 100, 106, (-1.5, -1.34))
    for arc, near, count in (((1.2, 1.5), 112, 6), ((-1.5, -1.2), 112, 6), ((1.2, 1.6), 118, 10), ((1.6, 2.3), 146, 12), ((-2.3, -1.2), 130, 22)):
        land.forest(place, chance, land.pine, ['2B7A6B', '35907A', '2A6A70'], count, near, 152, (4.4, 7.4), arc=arc, snow='white')


def fair(place, chance):
    """Add a circus on the right and a merry-go-round on the left, with stalls between trees in bloom."""
    for arc in (1.5, land.ROUND), (-land.ROUND, -1.5):
        land.fields(place, chance, LAWNS, (92, 109, 126), arc, 22)
    big_top(Spot(place, 124, 2), 'coral', 'cream')
    merry_go_round(Spot(place, -116, 0), ('F48FD0', 'FFD97A', 'cream', 'FFB9DC'))
    beside_poles(place, land.maple, 4.8, BLOSSOM)
    for arc in ((1.3, 2.3), (-2.3, -1.3)):
        land.village(place, chance, 7, 138, 143, arc, ('9A6AC4', '7A80D8', 'C9679E', 'B58AD0'), ('coral', 'sun', 'F48FD0', 'mint'),
                     land.Garden('B987AE', '3BB08C', path='F9C9A0', flowers=('F7A0C4', 'sun', 'white')))
        land.stalls(place, chance, 4, 122, arc, ('coral', 'F48FD0', 'mint', 'tangerine'), 'FFD97A', EYE)
        land.forest(place, chance, land.maple, BLOSSOM, 12, 112, 134, (2.8, 3.8), arc=arc)


KINDS = {'Windmill': farm, 'Harbor': beach, 'Maple': market_town, 'Snowcap': winter_village, 'Lantern': fair}


def lay_out(place, style, chance):
    KINDS[style.name](place, chance)
    tower_beds(place, style)
    squares(place, style, chance)
    promenade(place, style)
    if style.name in STROLLS:
        strollers(place, style, chance)
