"""What skills put into the park, and the prize of an announced home run. About one unit to each side, facing -y."""
import math

from fields import ellipsoid, union, vec
from pieces import plate, soft, star, sticker, turned
from treasure import TOY, placed

RIBS = 8


def storm_cloud():
    """with a face that means no good and a flash under it"""
    lobes = [((0, 0, .05), (.62, .40, .38)), ((-.58, .02, -.08), (.42, .32, .28)), ((.60, .02, -.06), (.42, .32, .30)),
             ((-.26, .04, .30), (.38, .32, .34)), ((.28, .06, .24), (.36, .30, .30))]

    def body(p):
        d = ellipsoid(p, *lobes[0])
        for lobe in lobes[1:]:
            d = union(d, ellipsoid(p, *lobe), .05)
        return d
    cloud = soft(body, (-1.1, -.5, -.5), (1.15, .5, .75), .04, 520, '8C90AE', TOY)
    eye = [[(side * .12, .08), (side * .34, .17), (side * .30, .02), (side * .17, -.01)] for side in (1, -1)]
    mouth = [(-.16, -.20), (-.08, -.12), (0, -.10), (.08, -.12), (.16, -.20), (.08, -.165), (0, -.15), (-.08, -.165)]
    face = [sticker(part, body, 'ink', TOY, lift=.012, rings=(1, .5)) for part in (*eye, mouth)]
    bolt = [(.02, .30), (.20, .30), (.10, .04), (.24, .04), (-.06, -.42), (.02, -.08), (-.12, -.08)]
    flashes = [placed(plate(bolt, (0, 0, 0), (0, -1, 0), .07, 'sun', 'C27B08', TOY), at=(x, -.02, -.56), size=size, roll=roll)
               for x, size, roll in ((-.34, .72, 8), (.40, .95, -6))]
    return [cloud, *face, *flashes[0], *flashes[1]]


def umbrella():
    """open and flat, in red and white, with a rib along every seam, for a pole that leans another way"""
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
    """hangs from the umbrella, in its colours; its end is in the foot, however far down that is"""
    bands = [(band * .4, .085, ('coral', 'white')[(band + step) % 2]) for band in range(1, 10) for step in (1, 0)]
    return [turned((0, 0, -3.7), (0, 0, 1), [(0, .085, 'white'), *bands, (3.9, .085, 'white')], TOY, 9)]


def umbrella_foot():
    """round and heavy, with a stripe and a collar for the pole: nobody needs to hold it"""
    foot = [(0, .50, 'coral'), (.07, .50, 'coral'), (.07, .50, 'white'), (.14, .49, 'white'), (.14, .49, 'coral'), (.20, .44, 'coral'),
            (.24, .17, 'coral'), (.24, .17, 'sun'), (.42, .15, 'sun'), (.42, 0, 'sun')]
    return [turned((0, 0, 0), (0, 0, 1), foot, TOY, 20)]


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


SKILLS = {'StormCloud': storm_cloud, 'Umbrella': umbrella, 'UmbrellaPole': umbrella_pole, 'UmbrellaFoot': umbrella_foot,
          'DizzyStar': dizzy_star, 'PrizeTarget': prize_target}
