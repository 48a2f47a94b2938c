"""What a batter can put on: bats, caps and goggles, each a file of its own that fits everybody.
Caps and goggles are made round the middle of the skull, bats round the grip."""
from body import SKULL
from fields import common, cut, ellipsoid, unit, vec
from hair import RIM
from pieces import piece, soft, turned

import numpy as np

HEAD = ('head',)
CROWN = SKULL + vec(0, .010, .018)


def brim_shape(p):
    q = p.copy()
    q[:, 2] += 1.05 * p[:, 0] ** 2 + .55 * np.clip(-p[:, 1] - .30, 0, 1) ** 1.3
    outline = ellipsoid(q * vec(1, 1, 0) + vec(0, 0, 1.5), (0, -.270, 1.5), (.232, .250, 9))
    d = common(outline, np.abs(q[:, 2] - 1.532) - .010, .014)
    return cut(d, ellipsoid(p, CROWN, (.284, .272, .302)), .01)


def crown(colour, height=.226, wide=.308):
    bow = [(0, 1.0), (.30, .96), (.56, .84), (.78, .64), (.93, .37)]
    profile = [(-.004, wide * .957, colour)] + [(z * height, r * wide, colour) for z, r in bow] + [(height, 0, colour)]
    return turned(CROWN + RIM * .105, RIM, profile, HEAD, 26)


def brim(colour):
    return soft(brim_shape, (-.27, -.56, 1.38), (.27, -.12, 1.60), .0085, 150, colour, HEAD, key='brim')


def button(colour):
    return turned(CROWN + RIM * .322, RIM, [(0, .034, colour), (.012, .028, colour), (.020, 0, colour)], HEAD, 8)


def band(colour, at=.135, high=.040, out=.004):
    return turned(CROWN + RIM * at, RIM, [(-high / 2, .298, colour), (-high / 2, .307 + out, colour), (high / 2, .299 + out, colour), (high / 2, .29, colour)], HEAD, 26)


def cap_sunny():
    return [crown('tangerine'), brim('ember'), button('mint')]


def strap(colour):
    return turned(CROWN + RIM * .170, RIM, [(-.022, .286, colour), (-.020, .307, colour), (.020, .295, colour), (.022, .276, colour)], HEAD, 22)


def goggles_sunny():
    made = [strap('ink'), turned((-.03, -.306, 1.628), (1, 0, 0), [(0, .018, 'ink'), (.06, .018, 'ink')], HEAD, 6)]
    for side in (1, -1):
        ahead, middle = unit(vec(side * .30, -.82, .42)), vec(side * .094, -.238, 1.615)
        made.append(turned(middle, ahead, [(-.05, .080, 'cream'), (.016, .088, 'cream'), (.036, .068, 'cream'), (.036, .068, 'teal eye'),
                                           (.050, .040, 'teal eye'), (.055, 0, 'teal eye')], HEAD, 14))
        made.append(glint(middle, ahead, .0535))
    return made


def glint(middle, ahead, lift):
    """the light spot on a lens"""
    x = unit(vec(1, 0, 0) - ahead * ahead[0])
    up = np.cross(ahead, x) * np.sign(np.cross(ahead, x)[2])
    ring = [middle + ahead * lift + x * (-.020 + .020 * np.cos(a)) + up * (.024 + .011 * np.sin(a)) for a in np.linspace(0, 2 * np.pi, 9)[:-1]]
    return piece(ring, [ahead] * 8, [(0, i, i + 1) for i in range(1, 7)], 'pale mint', HEAD)


def bat(grip, ring, barrel, stripe, tip, fat=1.):
    """points ahead of the figure, as the hand holds it"""
    profile = [(-.225, 0, grip), (-.222, .022, grip), (-.206, .033, grip), (-.190, .031, grip), (-.178, .0175, grip), (.08, .0185, grip),
               (.08, .0185, ring), (.105, .020, ring), (.105, .020, barrel), (.30, .032, barrel), (.44, .045 * fat, barrel), (.44, .045 * fat, stripe),
               (.47, .047 * fat, stripe), (.47, .047 * fat, barrel), (.62, .053 * fat, barrel), (.70, .051 * fat, barrel), (.735, .040 * fat, barrel),
               (.748, .018, tip), (.742, 0, tip)]
    return [turned((0, 0, 0), (0, 0, 1), profile, ('bat',), 12)]


BATS = {'Bat_Sunny': lambda: bat('ink', 'coral', 'wood', 'cream', 'wood dark')}
CAPS = {'Cap_Sunny': cap_sunny}
GOGGLES = {'Gog_Sunny': goggles_sunny}
