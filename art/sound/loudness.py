"""Perceived loudness of sounds (K-weighted, as in broadcasting), and adjustment to a level."""
import numpy as np
from scipy.ndimage import gaussian_filter1d, minimum_filter1d
from scipy.signal import bilinear, lfilter

from synth import RATE, count, stereo

CEILING = 10 ** (-1.6 / 20)  # leaves room for peaks that the file's compression adds


def analog(numerator, denominator):
    return bilinear(numerator, denominator, RATE)


BASS, TREBLE = 2 * np.pi * 38.1, 2 * np.pi * 1682  # the ear hears less bass and more treble
EAR = [analog([1, 0, 0], [1, 2 * BASS, BASS ** 2]),
       analog([1.585, 1.78 * TREBLE, TREBLE ** 2], [1, 1.414 * TREBLE, TREBLE ** 2])]


def weighted(sound):
    for numerator, denominator in EAR:
        sound = lfilter(numerator, denominator, sound, axis=0)
    return sound


def blocks(sound):
    """Return the power of each 0.4 s, with a new block every 0.1 s."""
    power = (weighted(np.concatenate([stereo(sound), np.zeros((count(0.4), 2))])) ** 2).sum(1)
    total = np.concatenate([[0], np.cumsum(power)])
    starts = np.arange(0, len(total) - count(0.4), count(0.1))
    return (total[starts + count(0.4)] - total[starts]) / count(0.4)


def level(power):
    return -0.691 + 10 * np.log10(power + 1e-12)


def loudest(sound):
    """Return the loudness of the loudest 0.4 s, which is used for effects."""
    return level(blocks(sound).max())


def average(sound):
    """Return the loudness of a whole piece without its pauses."""
    power = blocks(sound)
    heard = power[level(power) > -70]
    if len(heard) == 0:
        return -70.0
    return level(heard[level(heard) > level(heard.mean()) - 10].mean())


def limit(sound, ceiling=CEILING, loops=False):
    """Lower the peaks to the ceiling, smoothly and ahead of time."""
    if np.abs(sound).max() <= ceiling:
        return sound
    edge = "wrap" if loops else "nearest"
    peak = np.abs(sound) if sound.ndim == 1 else np.abs(sound).max(1)
    gain = minimum_filter1d(np.minimum(1, ceiling / (peak + 1e-9)), 2 * count(0.006) + 1, mode=edge)
    gain = gaussian_filter1d(gain, count(0.0015), mode=edge)
    return np.clip(sound * (gain if sound.ndim == 1 else gain[:, None]), -ceiling, ceiling)


def bring_to(sound, target, measure, loops=False):
    """Scale a sound to the target loudness. Limiting makes it a little quieter, so several rounds are needed."""
    gain = 1.0
    for _ in range(4):
        gain *= 10 ** ((target - measure(limit(sound * gain, loops=loops))) / 20)
    return limit(sound * gain, loops=loops)
