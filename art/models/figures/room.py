"""Check of how deep bat and arms sink into hair, in the poses that players see for long."""
from functools import cache

from body import BUILDS
from clips_batting import ready, stand, swing
from fields import capsule, vec
from make_clips import solved
from motion import STEPS
from poses import heights_for

ON_HEAD = {'head', 'tail1', 'tail2'}
BAT = ((-.05, .20, .018, .025), (.20, .44, .025, .045), (.44, .72, .046, .050))      # (from, to, radius at both ends)
ARM = (('upper_arm.R', 'forearm.R'), ('forearm.R', 'hand.R'))  # the right arm, which is raised behind the head


FINISH = round(.40 * STEPS)


@cache
def held_poses(build):
    """Return the poses in which a batter waits, or watches the ball after a hit."""
    body = BUILDS[build]
    waits = [frame for clip in (stand(), ready()) for frame in solved(clip, body)[::8]]
    return waits + solved(swing('', .80, 0, heights_for(body), missed=False), body)[FINISH::8]


def deepest(pieces, build):
    """Return (metres, 'bat' or 'arm', place on the resting body) of the deepest spot. Pieces must be fitted and weighted."""
    bones, worst = BUILDS[build].bones, (-1., '', None)
    for p in pieces:
        if not set(p.weights) <= ON_HEAD:
            continue
        for frame in held_poses(build):
            at = sum(share[:, None] * (frame[bone][1] + (p.points - bones[bone][0]) @ frame[bone][0].T) for bone, share in p.weights.items())
            turn, grip = frame['bat']
            way = turn @ vec(0, -1, 0)
            things = [('bat', capsule(at, grip + way * a, grip + way * b, *thick)) for a, b, *thick in BAT]
            things += [('arm', capsule(at, frame[a][1], frame[b][1], .045)) for a, b in ARM]
            for what, distance in things:
                if -distance.min() > worst[0]:
                    worst = -distance.min(), what, p.points[distance.argmin()].round(2)
    return worst
