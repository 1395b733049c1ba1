# Skills of bosses. Each has two sounds: one announces the blow, the other is the blow itself. A boss who is stunned before the blow doesn't strike,
# so then only the first is heard.

effect toll-slam kind=battle loudness=-21 takes=3 vary=0.6 length=2.5 room=18 seconds=0.7
  ring  times=7 within=0.7 pitch=784 partials=1,1.47,2.3 ring=0.12 fall=0.75 gain=-17                         # Barduck rattles his cup
  say   barduck text=roo at=1.3  gain=14                                                                        # Barduck roars

effect toll-barrier kind=alert loudness=-20 takes=3 vary=0.5 length=1.3 room=18 seconds=0.8
  tone  pitch=220>73@0.14 volume=0>1@0.004>0.5@0.14>0@0.4 drive=4 gain=-14                                    # the toll barrier comes down
  noise volume=1>0@0.3 band=900>420@0.2 sharp=0.7 drive=2 gain=4
  ring  times=9 within=0.6 at=0.14 pitch=1175 partials=1,1.47,2.3 ring=0.1 fall=0.75 gain=-15                 # coins fall out

effect snuffer-windup kind=battle loudness=-23 takes=3 vary=0.4 length=2.5 room=20 seconds=0.8
  ring  pitch=196 partials=1,1.47,2.3,3.6 ring=0.3 fall=0.8 gain=-4                                           # Harold grips his candle snuffer
  noise volume=0>0.2@0.4>1@2.3>0@2.46 band=240>900@2.4 sharp=1.3 drive=2 gain=-3                              # his cloak gathers wind

effect snuffer-sweep kind=battle loudness=-21 takes=3 vary=0.5 length=0.9 room=16 seconds=0.6
  noise volume=0>1@0.05>0.3@0.12>1@0.2>0@0.4 band=500>1500@0.07>500@0.14>1300@0.22>300@0.4 sharp=1 drive=2    # the snuffer goes round twice
  ring  pitch=294 partials=1,2.76,5.4 ring=0.35 fall=0.7 gain=-5
  tone  pitch=220>98@0.1 volume=1>0@0.2 drive=3 gain=-10

# Harold announces his deadly circle with three strokes of a bell, each lower. Whoever is still in it about a second after the third dies.
effect last-bell kind=alarm loudness=-20.5 length=3.5 room=30 seconds=1.2
  play  on=Tubular_Bells notes=e' octave=2 length=1.2 hard=110 gain=8
  ring  pitch=165 partials=1,2,2.4,3,4.2 ring=1 fall=0.85 gain=-7
  play  on=Tubular_Bells notes=b octave=2 length=1.2 hard=115 at=1.18 gain=8
  ring  pitch=123 partials=1,2,2.4,3,4.2 ring=1 fall=0.9 at=1.18 gain=-6
  play  on=Tubular_Bells notes=e octave=2 length=1.2 hard=120 at=2.35 gain=8
  ring  pitch=82 partials=1,2,2.4,3,4.2 ring=1.1 fall=1 at=2.35 gain=-9
  noise volume=0>0.1@1.27>1@3.4>0@3.5 band=900>200@3.4 sharp=1.4 drive=2 gain=-9                              # the flames draw back

effect lights-out kind=alert loudness=-20 length=1.6 room=30 seconds=1.2
  noise volume=1>0@0.16 band=2200>500@0.12 sharp=0.8 drive=2 gain=5                                           # a candle is put out
  tone  pitch=220>62@0.25 volume=1>0.5@0.2>0@0.7 drive=5 gain=-12
  ring  pitch=196 partials=1,2.2,3.7,5.1 ring=0.35 fall=0.95 gain=0                                           # the snuffer hits the road
  noise volume=0>0.5@0.2>0@1.2 low=2600>600@1.1 high=900 at=0.1 gain=-12                                      # smoke

effect ice-rumble kind=battle loudness=-22 takes=3 vary=0.4 length=2.8 room=18 seconds=0.8
  noise volume=0>0.5@0.3>1@2.6>0@2.78 band=180>420@2.7 sharp=1 drive=3                                        # Mogra: the mountain on her back moves
  ring  times=32 within=2.5 at=0.15 pitch=1568 partials=1,2.32,4.25 ring=0.07 fall=0.7 gain=-14               # ice cracks

effect ice-hail kind=battle loudness=-21 takes=3 vary=0.6 length=1.1 room=14 seconds=0.6
  ring  times=16 within=0.4 pitch=988 partials=1,2.32,4.25 ring=0.12 fall=0.7 gain=-7
  noise times=7 within=0.35 volume=1>0@0.07 low=1800>500@0.06 drive=2 gain=-2                                 # lumps of ice land

effect avalanche-roar kind=alert loudness=-21 takes=3 vary=0.4 length=2.55 room=24 seconds=1
  say   mogra text=aroo at=0.4 gain=16
  noise volume=0>0.5@0.1>1@2.4>0@2.53 band=260>500@2.4 sharp=0.8 drive=3 gain=0                               # an avalanche starts, far up

effect avalanche kind=alert loudness=-21.5 takes=3 vary=0.4 length=1.9 room=24 seconds=1.1
  tone  pitch=196>62@0.25 volume=1>0.5@0.2>0@0.7 drive=5 gain=-12
  noise volume=1>0.7@0.2>0@1.5 band=800>350@1.2 sharp=0.6 drive=2 gain=4
  noise volume=0>0.6@0.2>0@1.3 low=5000>1500@1 high=1500 at=0.05 gain=-10                                     # snow dust
