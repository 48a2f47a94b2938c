"""Plays a tune: each part alone through fluidsynth, brought to its level, then all together in one room."""
import struct
import tempfile
from pathlib import Path

import numpy as np

import loudness
import synth
from files import run

FONT = "/usr/share/sounds/sf2/FluidR3_GM.sf2"
TICKS = 480  # to a beat
CROSSING = 0.02  # seconds in which the end of a loop turns into what comes before its start

INSTRUMENTS = {
    "piano": 0, "electric-piano": 4, "harpsichord": 6, "celesta": 8, "glockenspiel": 9, "music-box": 10,
    "vibraphone": 11, "marimba": 12, "xylophone": 13, "tubular-bells": 14, "organ": 16, "reed-organ": 20,
    "accordion": 21, "harmonica": 22, "nylon-guitar": 24, "steel-guitar": 25, "jazz-guitar": 26,
    "clean-guitar": 27, "muted-guitar": 28, "drive-guitar": 29, "acoustic-bass": 32, "finger-bass": 33,
    "pick-bass": 34, "slap-bass": 36, "synth-bass": 38, "violin": 40, "tremolo-strings": 44, "pizzicato": 45,
    "harp": 46, "timpani": 47, "strings": 48, "choir": 52, "trumpet": 56, "trombone": 57, "tuba": 58,
    "muted-trumpet": 59, "horn": 60, "brass": 61, "synth-brass": 62, "soprano-sax": 64, "alto-sax": 65,
    "oboe": 68, "clarinet": 71, "piccolo": 72, "flute": 73, "recorder": 74, "pan-flute": 75, "whistle": 78,
    "ocarina": 79, "square-lead": 80, "saw-lead": 81, "warm-pad": 89, "bell-pad": 92, "banjo": 105,
    "kalimba": 108, "fiddle": 110, "steel-drums": 114, "woodblocks": 115,
}
DRUMS = {
    "kick": 36, "kick2": 35, "stick": 37, "snare": 38, "clap": 39, "snare2": 40, "low-tom": 43, "mid-tom": 47,
    "high-tom": 50, "hat": 42, "open-hat": 46, "foot-hat": 44, "crash": 49, "ride": 51, "splash": 55,
    "tambourine": 54, "cowbell": 56, "bongo": 60, "conga": 63, "timbale": 65, "cabasa": 69, "maracas": 70,
    "claves": 75, "woodblock": 76, "triangle": 81, "shaker": 82, "sleigh-bells": 83, "castanets": 85,
}


def perform(tune):
    """The finished sound. A loop is played twice and the second round kept, with the first one's echoes in it."""
    loops = tune.settings.get("once") != "yes"
    length = tune.beats * 60 / tune.number("tempo")
    tail = 0 if loops else 2.5
    dry = np.zeros((synth.count(length + tail), 2))
    send = np.zeros_like(dry)
    for name, part in tune.band.items():
        notes = tune.notes(name)
        if not notes:
            continue
        sound = play_part(tune, part, notes, rounds=2 if loops else 1)
        sound = second_round(sound, length) if loops else fitted(sound, len(dry))
        sound = synth.stereo(sound.mean(1), part.pan) * gain_for(sound, part.level)
        dry += sound
        send += sound * part.room
    return polished(dry + hall(send, loops), loops)


def play_part(tune, part, notes, rounds):
    with tempfile.TemporaryDirectory() as folder:
        midi, raw = Path(folder, "part.mid"), Path(folder, "part.raw")
        midi.write_bytes(midi_file(tune, part, notes, rounds))
        run("fluidsynth", "-ni", "-q", "-r", str(synth.RATE), "-g", "0.5", "-R", "0", "-C", "0",
            "-o", "synth.dynamic-sample-loading=1", "-O", "float", "-T", "raw", "-F", str(raw), FONT, str(midi))
        return np.fromfile(raw, "<f4").reshape(-1, 2).astype(float)


def gain_for(sound, target):
    """Levels count from -20 dB, so that a band has room before the whole is brought to its loudness."""
    return 10 ** ((target - 20 - loudness.average(sound)) / 20)


def second_round(sound, length):
    start = synth.count(length)
    loop = fitted(sound[start:], start).copy()
    crossing = synth.count(CROSSING)
    fade = np.linspace(0, 1, crossing)[:, None]
    loop[-crossing:] = loop[-crossing:] * (1 - fade) + sound[start - crossing:start] * fade
    return loop


def fitted(sound, samples):
    return np.concatenate([sound[:samples], np.zeros((max(0, samples - len(sound)), 2))])


def hall(send, loops):
    """The echo of the room; in a loop what rings over the end is heard at the start."""
    length = 1.4
    tail = synth.chance.standard_normal((synth.count(length), 2)) * np.exp(-synth.times(length) / 0.26)[:, None]
    tail = synth.band(tail, 350, 5200) * np.minimum(synth.times(length) / 0.02, 1)[:, None]
    wet = synth.convolve(send, tail / np.sqrt((tail ** 2).sum(0)))
    result = wet[:len(send)]
    if loops:
        result[:len(wet) - len(send)] += wet[len(send):]
    return result


def polished(sound, loops):
    """Takes out what no loudspeaker gives, and evens the loud moments out a little."""
    sound = synth.band(sound, 32, 17000, circle=loops)
    sound /= np.abs(sound).max()
    pressed = np.tanh(sound)
    return pressed if loops else pressed * np.minimum(synth.times(len(sound) / synth.RATE)[::-1] / 1.2, 1)[:, None]


def midi_file(tune, part, notes, rounds):
    drum = part.sound in DRUMS
    channel = 9 if drum else 0
    events = [(0, 0, bytes([0xC0 | channel, 0 if drum else INSTRUMENTS[part.sound]]))]
    hand = np.random.default_rng(len(notes))  # nobody plays every note alike
    touches = hand.integers(-5, 6, len(notes))
    for turn in range(rounds):
        for note, touch in zip(notes, touches):
            pitch = DRUMS[part.sound] if drum else note.pitch
            start = turn * tune.beats + note.start
            end = start + max((note.end - note.start) * part.length, 0.05)
            strength = int(np.clip(note.strength + touch, 1, 127))
            events.append((round(start * TICKS), 2, bytes([0x90 | channel, pitch, strength])))
            events.append((round(end * TICKS), 1, bytes([0x80 | channel, pitch, 0])))
    tempo = struct.pack(">I", round(60e6 / tune.number("tempo")))[1:]
    track, last = bytearray(b"\x00\xff\x51\x03" + tempo), 0
    for at, _, message in sorted(events):
        track += wait(at - last) + message
        last = at
    track += wait(TICKS * 6) + b"\xff\x2f\x00"
    return b"MThd" + struct.pack(">IHHH", 6, 0, 1, TICKS) + b"MTrk" + struct.pack(">I", len(track)) + track


def wait(ticks):
    """A time in MIDI's manner: seven bits to a byte, the highest first."""
    result = bytes([ticks & 127])
    while ticks := ticks >> 7:
        result = bytes([ticks & 127 | 128]) + result
    return result
