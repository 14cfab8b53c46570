"""What people say: the dispatcher over the radio, guards through their masks. The words are in balance/texts.py."""
import io
import os
import subprocess
import sys
import wave

import numpy as np

from synth import RATE, at, drive, hiss, seconds, shape, sweep

sys.path.append(os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../balance'))
import texts

# voice, words a minute, pitch
DISPATCHER = 'en-gb-x-rp+f3', 155, 38
GUARDS = {'Bored': ('en-us+m3', 135, 22), 'Eager': ('en-us+m2', 195, 62), 'Gruff': ('en-gb-scotland+m7', 140, 8),
          'Calm': ('en-gb+m1', 125, 30), 'Shouting': ('en-gb-x-rp+m4', 165, 55)}


def say(text, voice, speed, pitch):
    told = subprocess.run(['espeak-ng', '-v', voice, '-s', str(speed), '-p', str(pitch), '--stdout', text],
                          capture_output=True, check=True).stdout
    with wave.open(io.BytesIO(told)) as file:
        rate = file.getframerate()
        sound = np.frombuffer(file.readframes(1 << 30), '<i2').astype(float)
    loud = np.nonzero(np.abs(sound) > np.abs(sound).max()*.01)[0]
    sound = sound[loud[0]:loud[-1] + rate//20]
    times = np.arange(int(len(sound)*RATE/rate))/RATE
    return np.interp(times, np.arange(len(sound))/rate, sound)/np.abs(sound).max()


def over_radio(text):
    """A click, the voice in its narrow band over some static, and the tone of the key that is let go."""
    voice = drive(shape(say(text, *DISPATCHER), 380, 2900), 2)
    total = .16 + len(voice)/RATE + .18
    click = hiss(.05, 560, 700, 4000)*np.linspace(1, 0, int(.05*RATE))
    end = sweep(seconds(.07), 1250, 1250, 1)*np.minimum(1, 8*np.linspace(1, 0, int(.07*RATE)))
    return at(total, (0, .5*click), (.08, voice), (0, .035*hiss(total, 561, 500, 3200)),
              (total - .14, .18*end), (total - .06, .4*click))


def through_mask(text, voice):
    return drive(shape(say(text, *voice), 240, 4200), 2.4)


def everything():
    radio = texts.radio()
    sounds = {'%s_%d' % (kind, i + 1): (over_radio(line), dict(peak=.55, quality=2))
              for kind, key in (('start', 'StartLevelTracks'), ('end', 'EndLevelTracks'), ('hurt', 'LowHealthTracks'),
                                ('radio', 'RadioTracks')) for i, line in enumerate(radio[key])}
    sounds.update({'%s_%d' % (one['Name'].lower(), i + 1): (through_mask(line, GUARDS[one['Name']]),
                                                            dict(peak=.6, quality=2))
                   for one in texts.voices()['Items'] for i, line in enumerate(one['Tease'])})
    return sounds
