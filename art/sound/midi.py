"""MIDI files of single parts, with small variations as by a human player."""
import struct

import numpy as np

TICKS = 480  # per beat

INSTRUMENTS = {
    "piano": 0, "electric-piano": 4, "harpsichord": 6, "celesta": 8, "glockenspiel": 9, "music-box": 10,
    "vibraphone": 11, "marimba": 12, "xylophone": 13, "tubular-bells": 14, "organ": 16, "reed-organ": 20,
    "accordion": 21, "harmonica": 22, "nylon-guitar": 24, "steel-guitar": 25, "jazz-guitar": 26,
    "clean-guitar": 27, "muted-guitar": 28, "drive-guitar": 29, "acoustic-bass": 32, "finger-bass": 33,
    "pick-bass": 34, "slap-bass": 36, "synth-bass": 38, "violin": 40, "tremolo-strings": 44, "pizzicato": 45,
    "harp": 46, "timpani": 47, "strings": 48, "choir": 52, "trumpet": 56, "trombone": 57, "tuba": 58,
    "muted-trumpet": 59, "horn": 60, "brass": 61, "synth-brass": 62, "soprano-sax": 64, "alto-sax": 65,
    "oboe": 68, "bassoon": 70, "clarinet": 71, "piccolo": 72, "flute": 73, "recorder": 74, "pan-flute": 75, "whistle": 78,
    "ocarina": 79, "square-lead": 80, "saw-lead": 81, "warm-pad": 89, "bell-pad": 92, "banjo": 105,
    "kalimba": 108, "fiddle": 110, "steel-drums": 114, "woodblocks": 115,
}
DRUMS = {
    "kick": 36, "kick2": 35, "stick": 37, "snare": 38, "clap": 39, "snare2": 40, "low-tom": 43, "mid-tom": 47,
    "high-tom": 50, "hat": 42, "open-hat": 46, "foot-hat": 44, "crash": 49, "ride": 51, "splash": 55,
    "tambourine": 54, "cowbell": 56, "bongo": 60, "conga": 63, "timbale": 65, "cabasa": 69, "maracas": 70,
    "claves": 75, "woodblock": 76, "triangle": 81, "shaker": 82, "sleigh-bells": 83, "castanets": 85,
}


def midi_file(tune, part, notes, rounds):
    drum = part.sound in DRUMS
    channel = 9 if drum else 0
    events = [(0, 0, bytes([0xC0 | channel, 0 if drum else INSTRUMENTS[part.sound]]))]
    hand = np.random.default_rng(len(notes))  # human players vary the strength and timing of notes
    touches = hand.integers(-5, 6, len(notes))
    delays = hand.integers(0, 7, len(notes))
    middle = np.mean([note.pitch for note in notes])
    for turn in range(rounds):
        for note, touch, delay in zip(notes, touches, delays):
            pitch = DRUMS[part.sound] if drum else note.pitch
            start = turn * tune.beats + note.start
            end = start + max((note.end - note.start) * part.length, 0.05)
            height = np.clip((note.pitch - middle) / 2, -6, 6)  # higher notes are louder
            strength = int(np.clip(note.strength + touch + height, 1, 127))
            events.append((round(start * TICKS) + int(delay), 2, bytes([0x90 | channel, pitch, strength])))
            events.append((round(end * TICKS), 1, bytes([0x80 | channel, pitch, 0])))
    tempo = struct.pack(">I", round(60e6 / tune.number("tempo")))[1:]
    track, last = bytearray(b"\x00\xff\x51\x03" + tempo), 0
    for at, _, message in sorted(events):
        track += wait(at - last) + message
        last = at
    track += wait(TICKS * 6) + b"\xff\x2f\x00"
    return b"MThd" + struct.pack(">IHHH", 6, 0, 1, TICKS) + b"MTrk" + struct.pack(">I", len(track)) + track


def wait(ticks):
    """Return a duration in MIDI's format: seven bits per byte, the highest first."""
    result = bytes([ticks & 127])
    while ticks := ticks >> 7:
        result = bytes([ticks & 127 | 128]) + result
    return result
