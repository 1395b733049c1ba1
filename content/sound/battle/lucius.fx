# What Lucius's skills add to the sound of his blows: fire on a long pole, and a lantern that is turned up or down.

effect wide-sweep kind=battle loudness=-24 takes=3 vary=1 length=0.9 room=10 seconds=0.4
  noise volume=0>0.5@0.08>1@0.16>0@0.34 band=500>2400@0.16>900@0.34 sharp=2.2                 # the pole goes round
  noise volume=0>1@0.14>0@0.5 band=380>900@0.2 sharp=0.8 gain=-3                              # and the flame on it
  tone  wave=triangle pitch=250 vibrato=22 depth=0.12 volume=0>0.7@0.16>0@0.4 gain=-9
  ring  pitch=988 partials=1,1.51,2.66 ring=0.3 fall=0.6 at=0.16 gain=-8                      # the brass hook

effect lamp-trimmed kind=battle loudness=-27 takes=2 vary=0.2 length=0.8 room=16 seconds=0.5
  noise volume=0>1@0.06>0@0.3 band=600>2600@0.2 sharp=1 gain=-4                               # the flame leaps up
  play  on=Celesta notes=e,b octave=5 step=0.07 length=0.4 hard=84 rise=8

effect lamp-turned-low kind=battle loudness=-26 takes=2 vary=0.2 length=0.9 room=16 seconds=0.5
  noise volume=0>1@0.04>0@0.4 band=1800>400@0.3 sharp=1 gain=-4                               # the flame sinks
  ring  times=2 within=0.22 pitch=220 partials=1,1.9 ring=0.14 fall=0.5 gain=-1               # a heart beats
  play  on=Celesta notes=b,e' octave=4 step=0.09 length=0.5 hard=80 at=0.12 gain=-3

effect hook-lands kind=alert loudness=-23 takes=3 vary=0.5 length=1.6 room=24 seconds=0.9
  noise volume=1>0@0.07 band=1300 sharp=0.8 drive=3 gain=1                                    # the hook bites into the road
  ring  pitch=494 partials=1,1.51,2.66,4.1 ring=0.5 fall=0.72 gain=-5                         # brass
  tone  pitch=185>58@0.16 volume=0>1@0.004>0@0.5 gain=-8
  noise volume=0>1@0.05>0.5@0.2>0@0.8 low=600>3000@0.08>450@0.7 drive=3 at=0.03 gain=3        # all the oil in his lantern burns at once
  noise times=9 within=0.7 at=0.15 volume=1>0@0.01 band=2600 sharp=1 gain=-6
