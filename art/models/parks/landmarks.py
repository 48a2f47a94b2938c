"""The landmark of each park, and the moving things around it.

From the plate, it's visible between the batter's cap and the match's clock. Balloons fly above the stands.
"""
import math

import numpy as np

from palette import PARTNERS
from scenery import UP, pinwheel, unit, vec
from surroundings import SLATE, Garden, house

TOWARDS_PLATE = (0, 0, -1)
GLOW = 'FFE45E'                                  # colour of lanterns, orange towards their rim
PARTNERS[GLOW] = 'FF4800'


def windmill(place, chance):
    place.section('Landmark')
    x, z = -22.7, 190
    place.takes((x, 6, z), 3.6)
    place.turned((x, 6, z), [(0, 3.6, 'cream'), (13.5, 2.3, 'cream'), (13.5, 0, 'wood dark')], 10,
                 shade=[.6, 1, .5])
    place.quad((x - .8, 6, z - 3.65), (x + .8, 6, z - 3.65), (x + .8, 9.4, z - 3.35), (x - .8, 9.4, z - 3.35), 'wood dark', 1, TOWARDS_PLATE)
    place.breaking('LandmarkRoof', (x, 21, z), (6, 17, 4))
    place.turned((x, 6, z), [(13.5, 2.7, 'wood'), (17, 0, 'wood')], 10)
    place.spinning('Wheel', (x, 19, z - 2.8), TOWARDS_PLATE, 20)
    place.breaking('Wheel', (x, 19, z - 2.8), (-9, 12, -6))
    pinwheel(place, (x, 19.0, z - 2.8), 6.6, TOWARDS_PLATE, ['cream', 'sun', 'cream', 'coral'], turn=.55)
    for i, balloon in enumerate(((87, 23.5, 230, 3.9, 'coral', 'cream'), (-107, 25.5, 250, 4.1, 'tangerine', 'sun'),
                                 (112, 30, 225, 5.2, 'rival', 'pale mint'))):
        place.drifting(f'Balloon{i + 1}', (0, 1.2, 0), 9 + 2 * i)
        _balloon(place, *balloon)
    return vec(x, 12, z)


def _balloon(place, x, y, z, radius, colour, stripe):
    bow = [(-1.25, .22), (-.8, .62), (-.2, .98), (.35, .95), (.8, .58), (1, 0)]
    place.turned((x, y, z), [(h * radius, r * radius, colour) for h, r in bow], 12, shade=[.5, .75, .95, 1, 1, 1], stripes=stripe)
    place.box((x, y - radius * 1.62, z), (radius * .16, radius * .13, radius * .16), 'wood dark')


def lighthouse(place, chance):
    place.section('Landmark')
    x, z = -21.7, 178
    for dx, dz, wide, high in ((0, 0, 11, 3.4), (8, 3, 7, 2.3), (-9, 4, 6, 2.6)):
        place.turned((x + dx, -1, z + dz), [(0, wide, 'stone dark'), (high, wide * .8, 'stone'), (high, wide * .8, 'grass'), (high + .7, 0, 'grass')],
                     9, shade=[.5, .9, 1, 1])
    bands = [(i * 3.6, 3.1 - i * .26, 'coral' if i % 2 else 'white') for i in range(6)]
    profile = []
    for i, (height, radius, colour) in enumerate(bands):
        if i:
            profile.append((height, radius, bands[i - 1][2]))
        profile.append((height, radius, colour))
    place.turned((x, 2.6, z), profile[:-1] + [(18, 1.8, 'white')], 12, shade=[.7] + [1] * (len(profile) - 1))
    place.breaking('LandmarkLamp', (x, 22.6, z), (7, 16, -4))
    place.turned((x, 20.6, z), [(0, 2.5, 'night'), (.5, 2.5, 'night'), (.5, 1.4, 'sun'), (2.7, 1.4, 'sun'), (2.7, 2.1, 'coral'), (4.6, 0, 'coral')],
                 12)
    place.section('Landmark')
    house(place, vec(x + 8.5, 1.6, z + 1), 2.6, 2.8, 'white', 'coral', chance)
    sails = ((16, 184, 4.6, 'white', 'coral'), (-56, 180, 5, 'sun', 'white'), (54, 178, 4.8, 'white', 'sky'), (-98, 158, 4.6, 'coral', 'white'),
             (98, 154, 5, 'white', 'sun'))  # small and close to the shore, so that they don't cover the larger ships behind them
    for i, (sx, sz, size, front, back) in enumerate(sails):
        place.drifting(f'Boat{i + 1}', (8 + 2 * i, 0, 0), 40 + 7 * i)
        sailing_boat(place, vec(sx, -.5, sz), size, front, back)
    return vec(x, 12, z)


def sailing_boat(place, at, size, front, back, ahead=TOWARDS_PLATE):
    """Add a sailing boat that is seen from one side."""
    ahead = vec(*ahead)
    side = np.cross(UP, ahead) * -1
    p = lambda x, y, z=0.: at + (side * x + UP * y - ahead * z) * size
    lit = unit(UP + ahead * .3)                  # thin sails are bright wherever the sun stands
    place.add([p(-.55, .05), p(.45, .05), p(.62, .24), p(-.62, .24)], ahead, [(0, 1, 2), (0, 2, 3)], 'wood dark', [.7, .7, 1, 1])
    place.add([p(-.62, .24, .12), p(.62, .24, .12), p(.62, .24, 0), p(-.62, .24, 0)], UP, [(0, 1, 2), (0, 2, 3)], 'wood')
    place.add([p(.04, .32), p(.04, 1.55), p(.58, .32)], lit, [(0, 1, 2)], front, [.85, 1, 1])
    place.add([p(-.02, .32), p(-.02, 1.40), p(-.50, .32)], lit, [(0, 1, 2)], back, [.85, 1, .8])


def clock_tower(place, chance):
    place.section('Landmark')
    x, z, brick = -21, 172, 'C9694A'        # so low that batters see its clock below that of the match
    place.takes((x, 0, z), 4.5)
    place.box((x, 6, z), (3.2, 6, 3.2), brick, shade=(.6, 1))
    place.box((x, 12.3, z), (3.7, .4, 3.7), 'cream')
    place.box((x, 15, z), (3.0, 2.6, 3.0), 'cream', shade=(.85, 1))
    place.breaking('LandmarkRoof', (x, 20.5, z), (8, 17, 3))
    place.turned((x, 17.4, z), [(0, 4.9, 'mint'), (.5, 4.5, 'mint'), (4.6, .5, 'mint'), (7, 0, 'sun')], 4, shade=[.8, 1, 1, 1])
    ahead = vec(*TOWARDS_PLATE)
    place.breaking('LandmarkClock', (x, 15, z - 3.05), (-8, 13, -7))
    place.turned((x, 15, z - 3.05), [(0, 2.35, 'ink'), (.1, 2.35, 'ink'), (.1, 2.05, 'white'), (.14, 0, 'white')], 20, axis=TOWARDS_PLATE)
    for angle, long, wide in ((.9, 1.25, .22), (-.35, 1.75, .16)):
        along = vec(math.sin(angle), math.cos(angle), 0)
        across, start = np.cross(along, ahead) * wide, vec(x, 15, z - 3.3)
        place.quad(start - across, start + along * long - across, start + along * long + across, start + across, 'ink', 1, ahead)
    place.section('Landmark')
    for y in (4, 9):
        place.quad((x - .8, y, z - 3.25), (x + .8, y, z - 3.25), (x + .8, y + 2.4, z - 3.25), (x - .8, y + 2.4, z - 3.25), 'night', 1, ahead)
    place.section('Town')
    walls, roofs = ('cream', 'FFE3B0', 'F6D9C0', 'cream', 'F0C27A'), ('C8432E', '3F7F78', 'D9603A', '7A4A6E')
    for i in range(46):
        angle = i / 46 * 2 * math.pi
        distance = 150 + 16 * (i % 3) + chance.uniform(-3, 3)
        at = vec(distance * math.sin(angle), 0, 45 + distance * math.cos(angle))
        looks_out = .95 < min(angle, 2 * math.pi - angle) < 1.1      # would show between the stands like a lone chimney
        low = 1.6 if i % 3 == 0 else 0           # keeps the first row hidden behind the stands
        if (abs(at[0] - x) > 8 or at[2] < 0) and not looks_out:
            house(place, at, chance.uniform(4.2, 6.4), chance.uniform(4.8, 6.4) - low, chance.choice(walls), chance.choice(roofs), chance, turn=angle,
                  garden=Garden('9CBB52', '5F8F45'))
    return vec(x, 12, z)


def cable_car(place, chance):
    place.section('Landmark')
    low, high = vec(-78, 17, 190), vec(70, 33, 215)
    masts = [low + (high - low) * share for share in (0, .43, 1)]
    for mast in masts:
        for lean in (-1, 1):
            place.turned((mast[0] + lean * 1.7, -4, mast[2]), [(0, .75, 'coral'), (mast[1] + 4, .4, 'coral')], 6,
                         axis=(-lean * 1.5 / (mast[1] + 4), 1, 0), shade=[.6, 1])
        place.box(mast + vec(0, .3, 0), (2.4, .4, .6), 'night')
    across = vec(0, .14, 0)
    place.quad(low - across, high - across, high + across, low + across, 'ink', 1, TOWARDS_PLATE)
    for end, out in ((low, -1), (high, 1)):      # a station on each end
        hut = end + vec(out * 2.6, 0, 0)
        place.box(hut, (3.6, 2.3, 2.2), 'B5714A', shade=(.75, 1))
        place.box(hut + UP * 2.6, (4.3, .4, 2.9), 'white')
        place.quad(*(hut + vec(x, y, -2.5) for x, y in ((-1.6, -.7), (1.6, -.7), (1.6, 1), (-1.6, 1))), 'sun', 1, TOWARDS_PLATE)
    for i, (share, colour) in enumerate(((.18, 'sun'), (.50, 'coral'), (.76, 'mint'))):
        place.drifting(f'Cabin{i + 1}', (high - low) * .12, 36)
        hook = low + (high - low) * share
        if i < 2:
            place.breaking(f'Cabin{i + 1}', hook - UP * 4, (4 - 9 * i, 8, -5))
        place.box(hook - UP * 1.3, (.14, 1.3, .14), 'ink')
        place.box(hook - UP * 4.4, (2.6, 1.9, 1.7), colour, top='white', shade=(.75, 1))
        place.quad(hook + vec(-2.2, -4.7, -2), hook + vec(2.2, -4.7, -2), hook + vec(2.2, -3.1, -2), hook + vec(-2.2, -3.1, -2),
                   'pale mint', 1, TOWARDS_PLATE)
    place.section('Town')
    for x, z, size in ((-30, 176, 4.6), (-42, 184, 4.0), (22, 186, 4.4), (116, 152, 5), (-100, 150, 5)):
        house(place, vec(x, 0, z), size, size * .8, 'B5714A', SLATE, chance, windows='sun',
              garden=Garden('DDEBFB', '35907A', path='C9B8B4', flowers=('coral', 'sun')))
    return vec(*masts[1])


def ferris_wheel(place, chance):
    place.section('Landmark')
    x, y, z, radius = -23, 13.5, 186, 9.5
    for lean in (-1, 1):
        foot = vec(x + lean * 8, -1, z + 1.2)
        place.turned(foot, [(0, .7, 'cream'), (np.linalg.norm(vec(x, y, z + 1.2) - foot), .5, 'cream')], 6, axis=vec(x, y, z + 1.2) - foot,
                     shade=[.7, 1])
    place.spinning('Wheel', (x, y, z), TOWARDS_PLATE, 7)
    place.breaking('Wheel', (x, y, z), (11, 13, -4))
    ahead, colours = vec(*TOWARDS_PLATE), ('coral', 'sun', 'mint', 'sky', 'tangerine', 'F48FD0')
    at = lambda angle, out, lift=0.: vec(x + math.cos(angle) * out, y + math.sin(angle) * out, z - lift)
    for ring, wide, colour in ((radius, .42, 'cream'), (radius * .62, .26, 'F48FD0')):
        for k in range(24):
            a, b = k * math.pi / 12, (k + 1) * math.pi / 12
            place.quad(at(a, ring - wide), at(a, ring + wide), at(b, ring + wide), at(b, ring - wide), colour, 1, ahead)
    for k in range(12):
        angle = k * math.pi / 6
        across = vec(-math.sin(angle), math.cos(angle), 0) * .14
        place.quad(at(angle, 0) - across, at(angle, radius) - across, at(angle, radius) + across, at(angle, 0) + across, 'cream', 1, ahead)
        place.turned(at(angle, radius + .2, 1.2), [(-1.5, .9, colours[k % 6]), (-.2, 1.55, colours[k % 6]), (-.2, 1.55, 'cream'), (.3, 1.55, 'cream'),
                                                   (.3, 1.6, colours[k % 6]), (1.5, 0, colours[k % 6])], 8)
        place.turned(at(angle + math.pi / 12, radius, .5), [(0, .42, 'FFF3B0'), (.2, 0, 'FFF3B0')], 6, axis=TOWARDS_PLATE)
    pinwheel(place, at(0, 0, .6), 3.4, TOWARDS_PLATE, ['coral', 'sun', 'mint', 'rival'], turn=.3)
    place.section('Town')
    _pier(place, chance)
    return vec(x, 12, z)


def lantern_masts():
    # No masts in front of the tent and the merry-go-round.
    return [vec(112 * math.sin(a), 17, 45 + 92 * math.cos(a)) for a in np.linspace(-1.95, 1.95, 14)]


def _pier(place, chance):
    """Add booths along the water, and strings of lanterns between masts."""
    for i in range(26):
        angle = -1.25 + i * .1
        at = vec(150 * math.sin(angle), 0, 45 + 128 * math.cos(angle) + 8)
        if abs(at[0] + 23) < 9:
            continue
        colour, roof = chance.choice(('9A6AC4', '7A80D8', 'C9679E', 'B58AD0')), chance.choice(('coral', 'sun', 'F48FD0', 'mint'))
        house(place, at, chance.uniform(3.2, 4.6), chance.uniform(3.5, 6), colour, roof, chance, turn=angle, windows='FFD97A',
              garden=Garden('B987AE', '3BB08C', path='F9C9A0', flowers=('F7A0C4', 'sun', 'white')))
    masts = lantern_masts()
    for mast in masts:
        place.turned((mast[0], -4, mast[2]), [(0, .42, 'cream'), (21, .22, 'cream')], 5, shade=[.6, 1])
    for a, b in zip(masts, masts[1:]):
        if a[0] * b[0] < 0:                      # keeps the view behind the pitcher free
            continue
        hanging = [a + (b - a) * share - UP * 4.5 * math.sin(share * math.pi) for share in np.linspace(0, 1, 9)]
        for start, end in zip(hanging, hanging[1:]):
            place.quad(start - UP * .07, end - UP * .07, end + UP * .07, start + UP * .07, 'cream', 1, unit(-vec(start[0], 0, start[2] - 45)))
        for lamp in hanging[1:-1]:
            _lantern(place, lamp - UP * .8)


def _lantern(place, middle):
    """Add a lantern, as seen from the park: a bright flame in a shade that glows at every hour."""
    ahead = -unit(vec(middle[0], 0, middle[2] - 45))
    side, shining = np.cross(UP, ahead), unit(UP + ahead * .35)
    p = lambda u, y: middle + side * u + UP * y
    rim = [p(u, y) for u, y in ((-.35, -.95), (.35, -.95), (.85, -.4), (.85, .3), (.4, .7), (-.4, .7), (-.85, .3), (-.85, -.4))]
    place.add([*rim, p(0, -.15)], shining, [(i, (i + 1) % 8, 8) for i in range(8)], GLOW, [0] * 8 + [1])
    place.quad(p(-.5, .62), p(.5, .62), p(.22, .95), p(-.22, .95), 'coral', 1, shining)


LANDMARKS = {'Windmill': windmill, 'Harbor': lighthouse, 'Maple': clock_tower, 'Snowcap': cable_car, 'Lantern': ferris_wheel}
