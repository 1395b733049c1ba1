# Azarish, a dragon who looks like a man: fire and wings.

effect azarish-throws kind=battle loudness=-28 takes=4 vary=1.2 length=0.5 room=8 seconds=0.3
  noise volume=0>1@0.05>0@0.3 band=500>1900@0.2 sharp=1 gain=-2
  tone  pitch=294>196@0.15 volume=0>0.7@0.02>0@0.2 gain=-14

effect azarish-hit kind=battle loudness=-28 takes=4 vary=1.2 length=0.5 room=8 seconds=0.3
  noise volume=1>0@0.16 low=1800>500@0.15 drive=2
  noise times=5 within=0.25 at=0.06 volume=1>0@0.02 band=2800 sharp=1.5 gain=-10

effect azarish-leaps kind=battle loudness=-23 takes=3 vary=0.6 length=1.5 room=18 seconds=0.7
  noise volume=0>1@0.4>0.2@0.6>0@0.9 band=300>2200@0.45 sharp=1 drive=2                                # he goes up in flames
  tone  pitch=98>196@0.4 volume=0>0.8@0.4>0@0.7 drive=2 gain=-11
  noise volume=0>0.9@0.07>0@0.26 band=420>180@0.2 sharp=0.8 at=0.55 gain=2                             # two beats of great wings
  noise volume=0>0.9@0.07>0@0.26 band=380>160@0.2 sharp=0.8 at=0.92 gain=1

effect azarish-lands kind=battle loudness=-25 takes=3 vary=0.6 length=0.9 room=12 seconds=0.4
  noise volume=0>1@0.1>0@0.3 band=1900>400@0.25 sharp=1
  tone  pitch=220>110@0.08 volume=0>1@0.005>0@0.16 at=0.22 gain=-9                                     # he lands on both feet
  ring  pitch=587 partials=1,2.32,4.25 ring=0.3 fall=0.6 at=0.24 gain=-13

effect azarish-breathes kind=alert loudness=-22 length=4.4 room=22 seconds=0.8
  tone  pitch=110>73@0.5 volume=0>1@0.03>0.5@0.5>0@1.1 drive=4 vibrato=13 depth=0.05 gain=-9            # a roar
  noise volume=1>0.6@0.3>0.4@3>0@4 band=500>900@0.4>600@4 sharp=0.6 drive=3                             # the fire
  noise volume=1>0@0.2 low=900>200@0.2 drive=2 gain=2
  noise times=34 within=3.4 at=0.3 volume=1>0@0.03 band=2400 sharp=1.5 gain=-9                          # crackling

effect azarish-reads kind=battle loudness=-24 takes=3 vary=0.3 length=1.2 room=24 seconds=0.8
  noise volume=0>0.7@0.04>0.2@0.1>0@0.2 band=2400>1200@0.2 sharp=1 gain=-8                              # a page is turned
  play  on=Harp notes=g,b,d',g' octave=4 step=0.05 length=0.6 hard=70 at=0.08
  noise volume=0>0.8@0.2>0@0.7 band=600>1800@0.4 sharp=1 at=0.15 gain=-6

effect azarish-pays kind=battle loudness=-24 takes=2 vary=0.4 length=0.9 room=14 seconds=0.4
  ring  pitch=784 partials=1,2.32,4.25 ring=0.3 fall=0.7 gain=-8                                        # a coin
  noise volume=1>0@0.5 band=400>1700@0.3 sharp=0.8 drive=2

effect azarish-dragon-falls kind=alert loudness=-22 length=1.5 room=22 seconds=0.8
  tone  pitch=294>110@0.8 volume=0>1@0.05>0.5@0.5>0@0.95 drive=4 vibrato=11 depth=0.06 gain=-8
  noise volume=1>0@0.14 low=900>250@0.12 drive=2 at=0.82 gain=14

effect azarish-wings kind=battle loudness=-30 takes=4 vary=1
  noise volume=0>1@0.07>0@0.26 band=430>190@0.2 sharp=0.8

effect azarish-tells kind=battle loudness=-26 takes=2 vary=0.3 length=1.3 room=20 seconds=0.7
  noise volume=0>0.9@0.25>0.3@0.6>0@1 band=350>1100@0.3>500@0.9 sharp=1                                 # a fire is lit
  noise times=9 within=0.8 at=0.15 volume=1>0@0.015 band=2500 sharp=1.4 gain=-7
  play  on=Harp notes=d,g,b octave=4 step=0.12 length=0.6 hard=60 at=0.2 gain=-5                        # he begins to tell a story

effect azarish-blow kind=battle loudness=-27 takes=4 vary=1.2 length=0.5 room=8 seconds=0.3
  noise volume=0>0.9@0.05>0@0.09 band=600>1900@0.08 sharp=1.3 gain=-4                                   # a blow with a clawed arm
  ring  pitch=330 partials=1,1.53,2.3 ring=0.08 fall=0.7 at=0.06 gain=-1                                # the bronze on his arm rings
  noise volume=1>0@0.05 band=1100 sharp=0.7 at=0.06 gain=1
  noise times=4 within=0.2 at=0.08 volume=1>0@0.015 band=2700 sharp=1.4 gain=-8                         # sparks
