"""Things that skills put into the park, and the target of an announced home run. They are about two units wide and face -y."""
import math

import numpy as np

from fields import ellipsoid, union
from pieces import plate, soft, star, sticker, turned
from treasure import TOY, placed

RIBS = 8


def storm_cloud():
    """Return a dark, round cloud with a grim face and two flashes."""
    lobes = [((0, 0, -.02), (.66, .42, .36)), ((-.66, .02, -.10), (.34, .32, .27)), ((.68, .02, -.08), (.33, .32, .26)),
             ((-.42, .04, .22), (.34, .32, .32)), ((.04, .06, .36), (.37, .32, .33)), ((.46, .05, .20), (.32, .30, .30))]

    def body(p):
        d = ellipsoid(p, *lobes[0])
        for lobe in lobes[1:]:
            d = union(d, ellipsoid(p, *lobe), .05)
        return d
    cloud = soft(body, (-1.1, -.5, -.5), (1.15, .5, .75), .04, 520, '6A62BE', TOY)
    eye = [(.11, .10), (.40, .26), (.42, .10), (.33, -.03), (.18, -.04)]
    pupil = [(.15, .10), (.27, .17), (.28, .04), (.19, .01)]
    mouth = [(-.22, -.27), (-.11, -.16), (0, -.13), (.11, -.16), (.22, -.27), (.11, -.225), (0, -.20), (-.11, -.225)]
    shine = [(-.60, .34), (-.48, .45), (-.34, .47), (-.44, .40), (-.53, .30)]
    mirrored = lambda outline, side: [(side * x, y) for x, y in outline]
    face = [sticker(outline, body, colour, TOY, lift=lift, rings=(1, .5))
            for outline, colour, lift in (*((mirrored(eye, side), 'FFE27A', .010) for side in (1, -1)),
                                          *((mirrored(pupil, side), 'ink', .018) for side in (1, -1)), (mouth, 'ink', .012), (shine, 'B4AEF2', .010))]
    bolt = [(.02, .30), (.20, .30), (.10, .04), (.24, .04), (-.06, -.42), (.02, -.08), (-.12, -.08)]
    flashes = [placed(plate(mirrored(bolt, side), (0, 0, 0), (0, -1, 0), .07, 'sun', 'C27B08', TOY), at=(side * 1.08, .02, -.14), size=.80, roll=-side * 62)
               for side in (-1, 1)]              # at the sides, because a cap is below
    return [cloud, *face, *flashes[0], *flashes[1]]


def umbrella():
    """Return an umbrella to wear on a cap, in red and white, with golden ends on its ribs."""
    dome = [(0, 0, 'C2284F'), (0, 1, 'C2284F'), (0, 1, 'coral'), (.13, .86, 'coral'), (.24, .62, 'coral'), (.31, .34, 'coral'), (.34, 0, 'coral')]
    cloth = turned((0, 0, 0), (0, 0, 1), dome, TOY, RIBS * 4, panels=('white', 4))
    away = np.hypot(cloth.points[:, 0], cloth.points[:, 1])
    between = np.sin(np.arctan2(cloth.points[:, 1], cloth.points[:, 0]) * RIBS / 2) ** 2
    cloth.points[:, :2] *= 1 - .07 * (between * away ** 4)[:, None]
    cloth.points[:, 2] += .07 * between * away ** 4
    ends = [turned((math.cos(a) * .97, math.sin(a) * .97, -.03), (0, 0, 1), [(0, .045, 'sun'), (.06, .04, 'sun'), (.08, 0, 'sun')], TOY, 5)
            for a in np.arange(RIBS) * 2 * math.pi / RIBS]
    return [cloth, *ends, turned((0, 0, .32), (0, 0, 1), [(0, .09, 'sun'), (.05, .07, 'sun'), (.10, 0, 'sun')], TOY, 7)]


def dizzy_star():
    """Return a star for the head of a confused player. It has its own dark edge, because an outline would break at its tips."""
    edge = plate(star(.72 * 1.26, inner=.65 / 1.26), (0, .14, 0), (0, -1, 0), .06, 'ink', 'ink', TOY)
    return [*edge, *plate(star(.72), (0, 0, 0), (0, -1, 0), .22, 'FFE27A', 'sun', TOY)]


def prize_target():
    """Return a round sign with bulbs on a striped mast. It has its own dark edge, because outlines are hard to see from afar."""
    face = [(-.16, 0, 'C27B08'), (-.16, .92, 'C27B08'), (-.13, 1.0, 'sun'), (.10, 1.0, 'sun'), (.15, .95, 'FFE27A'), (.15, .82, 'F2A81D'), (.07, .80, 'coral'),
            (.07, .62, 'coral'), (.07, .62, 'white'), (.07, .44, 'white'), (.07, .44, 'coral'), (.07, 0, 'coral')]
    edge = turned((0, .17, 0), (0, -1, 0), [(0, 1.09, 'ink'), (.02, 0, 'ink')], TOY, 44)
    made = [edge, turned((0, 0, 0), (0, -1, 0), face, TOY, 44), *plate(star(.50), (0, -.13, .01), (0, -1, 0), .12, 'sun', 'C27B08', TOY),
            *plate(star(.26), (0, -.20, .01), (0, -1, 0), .05, 'FFE27A', 'F2A81D', TOY)]
    for k in range(12):
        a = 2 * math.pi * (k + .5) / 12
        made.append(turned((.885 * math.cos(a), -.14, .885 * math.sin(a)), (0, -1, 0), [(0, .075, 'white'), (.05, .05, 'white'), (.07, 0, 'white')], TOY, 7))
        made[-1].is_print = True                 # an outline around each bulb would look like a scribble
    mast = [(end * .22, .10, ('coral', 'white')[band % 2]) for band in range(1, 11) for end in (band - 1, band)]
    return made + [turned((0, .04, -3.18), (0, 0, 1), mast, TOY, 8)]


SKILLS = {'StormCloud': storm_cloud, 'Umbrella': umbrella, 'DizzyStar': dizzy_star, 'PrizeTarget': prize_target}
