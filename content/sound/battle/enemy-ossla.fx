# Ossla: a bear that roars, a circus and a whip.

throat bearskin size=1.3 pitch=98>147@0.3>74@1 speed=0.75 rough=0.9

effect ossla-fur kind=battle loudness=-22 takes=3 vary=0.6 length=2 room=18 seconds=0.7
  noise volume=0>0.6@0.08>1@0.5>0@0.7 band=350>800@0.6 sharp=1.6 gain=2                                       # the bear breathes in
  say   bear text=roa at=0.6 gain=16                                                                          # the bear stands up and roars
  ring  times=6 within=0.4 pitch=1480 partials=1,1.41,2.09,2.83 ring=0.14 fall=0.7 at=0.8 gain=-9             # arrows bounce off its fur

effect ossla-summons kind=battle loudness=-21 takes=3 vary=0.4 length=2.2 room=20 seconds=0.8
  ring  pitch=196 partials=1,2.01,2.76,4.1 ring=0.6 fall=0.6 gain=-5                                          # a gong, as the victims are chosen
  noise times=5 within=1 at=0.35 volume=0>1@0.08>0@0.18 band=500>1500@0.14 sharp=2.4 gain=-4                  # the whip whirls
  ring  times=5 within=0.25 at=1.2 pitch=587 partials=1,2.4,4.3 ring=0.16 fall=0.7 gain=-4                    # marks close on the victims in turn
  noise volume=1>0@0.05 band=2300 sharp=0.7 drive=4 at=1.6 gain=4                                             # the whip cracks
  tone  pitch=900>180@0.05 volume=1>0@0.09 drive=3 at=1.6 gain=-4

effect ossla-bearskin kind=battle loudness=-20 takes=1 length=1.9 room=24 seconds=1
  tone  pitch=220>73@0.14 volume=0>1@0.004>0.5@0.14>0@0.4 drive=4 gain=-17                                    # fur and dust fly up
  noise volume=1>0.3@0.1>0@0.5 band=900>400@0.4 sharp=0.7 drive=2 gain=0
  say   bearskin text=roar at=0.12 gain=19 high=150                                                           # she roars herself
  ring  pitch=294 partials=1,2.01,2.76,4.1 ring=0.8 fall=0.6 at=0.1 gain=-9

# The claws that Ossla calls: three cuts through cloth and road.
effect ossla-claws kind=battle loudness=-24 takes=3 vary=0.8 length=0.6 room=10 seconds=0.4
  noise volume=0>1@0.03>0@0.1 band=3200>900@0.1 sharp=1.4 drive=3
  noise volume=0>1@0.03>0@0.1 band=2800>800@0.1 sharp=1.4 drive=3 at=0.06
  noise volume=0>1@0.03>0@0.16 band=2400>600@0.14 sharp=1.4 drive=3 at=0.12 gain=2
  ring  pitch=220 partials=1,1.9,3.1 ring=0.12 fall=0.85 drive=2 at=0.13 gain=-3                              # a heavy paw

# Ossla loses her bear, and fights on in its skin.
effect ossla-bear-falls kind=alert loudness=-22 takes=2 vary=0.5 length=1.6 room=16 seconds=0.6
  say   bear text=roaau pitch=131>165@0.2>78@1 speed=0.55 gain=14
  noise volume=1>0@0.3 band=800>420@0.2 sharp=0.7 drive=2 at=0.95 gain=0                                      # the bear sits down
