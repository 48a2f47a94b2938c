"""What skills put into the park, and the prize of an announced home run. About one unit to each side, facing -y."""
import math

from fields import ellipsoid, union, vec
from pieces import plate, soft, star, sticker, turned
from treasure import TOY, placed

RIBS = 8


def storm_cloud():
    """dark and round, with a face that means no good and a flash under it"""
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
               for side in (-1, 1)]              # aside: below is a cap
    return [cloud, *face, *flashes[0], *flashes[1]]


def umbrella():
    """open and flat, in red and white, with a rib along every seam"""
    dome = [(-.04, 0, 'C2284F'), (-.04, .98, 'C2284F'), (-.04, .98, 'coral'), (.10, .84, 'coral'), (.21, .62, 'coral'), (.295, .38, 'coral'),
            (.335, .14, 'coral'), (.345, 0, 'coral')]
    made = [turned((0, 0, 0), (0, 0, 1), dome, TOY, RIBS * 2, panels=('white', 2))]
    for k in range(RIBS):
        a = 2 * math.pi * k / RIBS
        out = vec(math.cos(a), math.sin(a), 0)
        made.append(turned(out * .98 + vec(0, 0, -.04), (*out[:2], -.4), [(-.02, .035, 'sun'), (.08, .03, 'sun'), (.10, 0, 'sun')], TOY, 5))
    made.append(turned((0, 0, .315), (0, 0, 1), [(0, .07, 'sun'), (.08, .055, 'sun'), (.14, 0, 'sun')], TOY, 7))
    return made


def umbrella_pole():
    """hangs from the umbrella, in its colours, down to the ground: below that it would throw a shadow, too"""
    bands = [(band * .4, .085, ('coral', 'white')[(band + step) % 2]) for band in range(1, 9) for step in (1, 0)]
    return [turned((0, 0, -3.38), (0, 0, 1), [(0, .085, 'white'), *bands, (3.6, .085, 'white')], TOY, 9)]


def dizzy_star():
    """what whoever is confused sees going round their head"""
    return plate(star(.72), (0, 0, 0), (0, -1, 0), .26, 'FFE27A', 'sun', TOY)


def prize_target():
    """a round sign with a golden rim full of bulbs, on a striped mast. Its dark edge is its own: far away, a drawn line sinks into what is behind"""
    face = [(-.16, 0, 'C27B08'), (-.16, .92, 'C27B08'), (-.13, 1.0, 'sun'), (.10, 1.0, 'sun'), (.15, .95, 'FFE27A'), (.15, .82, 'F2A81D'), (.07, .80, 'coral'),
            (.07, .62, 'coral'), (.07, .62, 'white'), (.07, .44, 'white'), (.07, .44, 'coral'), (.07, 0, 'coral')]
    edge = turned((0, .17, 0), (0, -1, 0), [(0, 1.09, 'ink'), (.02, 0, 'ink')], TOY, 44)
    made = [edge, turned((0, 0, 0), (0, -1, 0), face, TOY, 44), *plate(star(.50), (0, -.13, .01), (0, -1, 0), .12, 'sun', 'C27B08', TOY),
            *plate(star(.26), (0, -.20, .01), (0, -1, 0), .05, 'FFE27A', 'F2A81D', TOY)]
    for k in range(12):
        a = 2 * math.pi * (k + .5) / 12
        made.append(turned((.885 * math.cos(a), -.14, .885 * math.sin(a)), (0, -1, 0), [(0, .075, 'white'), (.05, .05, 'white'), (.07, 0, 'white')], TOY, 7))
        made[-1].is_print = True                 # a line round each would be a scribble
    mast = [(end * .22, .10, ('coral', 'white')[band % 2]) for band in range(1, 11) for end in (band - 1, band)]
    return made + [turned((0, .04, -3.18), (0, 0, 1), mast, TOY, 8)]


SKILLS = {'StormCloud': storm_cloud, 'Umbrella': umbrella, 'UmbrellaPole': umbrella_pole, 'DizzyStar': dizzy_star,
          'PrizeTarget': prize_target}
