# Zannia: an oven that breathes in, and fire that crackles.

effect zannia-blow kind=battle loudness=-27 takes=4 vary=1.3 room=7 seconds=0.3
  noise volume=0>0.8@0.06>0@0.1 band=450>1100@0.08 sharp=1.4 gain=-4          # a broad board swings
  ring  pitch=247 partials=1,2.3,3.9 ring=0.11 fall=0.7 at=0.07
  noise volume=1>0@0.05 band=1200 sharp=0.7 at=0.07 gain=1
  tone  pitch=180>85@0.05 volume=1>0@0.1 at=0.07 gain=-10

effect zannia-shot kind=battle loudness=-28 takes=4 vary=1.2 room=8 seconds=0.35
  noise volume=0>1@0.05>0@0.26 band=420>1500@0.12>700@0.26 sharp=1.3 drive=2 gain=0           # fire leaves the peel
  ring  pitch=392 partials=1,2.3,3.9 ring=0.09 fall=0.7 gain=0                                # her peel knocks on the oven
  noise times=3 within=0.15 at=0.06 volume=1>0@0.008 band=2900 sharp=1 gain=-8

effect zannia-hit kind=battle loudness=-28 takes=4 vary=1.3 length=0.5 room=8 seconds=0.35
  noise volume=0>1@0.03>0@0.3 low=300>1300@0.05>350@0.28 sharp=1.2 high=140 drive=2 gain=3
  tone  pitch=150>260@0.04>110@0.16 volume=0>1@0.02>0@0.2 gain=-9
  noise times=5 within=0.2 at=0.06 volume=1>0@0.008 band=2700 sharp=1 gain=-6

effect zannia-loaf-bursts kind=battle loudness=-21 takes=3 vary=0.8 length=1.6 room=16 seconds=0.7
  tone  pitch=175>56@0.16 volume=0>1@0.004>0.6@0.14>0@0.5 gain=-7             # the loaf lands heavily
  ring  pitch=196 partials=1,1.6,2.5 ring=0.14 fall=0.8 gain=-4
  noise volume=0>1@0.03>0.7@0.15>0@0.7 low=500>2600@0.08>420@0.6 drive=3 gain=3                               # fire bursts out
  noise times=14 within=0.9 at=0.12 volume=1>0@0.01 band=2300 sharp=0.9 gain=-1                               # the loaf's crust cracks
  noise volume=0>0.5@0.2>0@1.2 band=5200>3600@1 sharp=1.4 at=0.15 gain=-12    # it hisses

effect zannia-cracks kind=battle loudness=-30 takes=4 vary=1 length=0.4 room=8 seconds=0.3
  ring  pitch=1568 partials=1,1.58,2.32 ring=0.05 fall=0.7 gain=-2            # glaze cracks
  ring  times=7 within=0.2 at=0.02 pitch=2500 partials=1,1.58,2.32 ring=0.03 fall=0.6 gain=-6

effect zannia-stokes kind=battle loudness=-26 takes=3 vary=0.8 length=0.9 room=12 seconds=0.4
  noise volume=0>0.9@0.16>0@0.24 band=500>1300@0.2 sharp=1.4 gain=-3          # a bellows
  noise volume=0>1@0.06>0.5@0.2>0@0.55 low=500>1900@0.1>500@0.5 drive=2 at=0.2 gain=0                         # the fire flares up
  noise times=7 within=0.4 at=0.28 volume=1>0@0.01 band=2600 sharp=1 gain=-6

effect zannia-spits kind=battle loudness=-25 takes=3 vary=0.8 length=0.8 room=12 seconds=0.4
  noise volume=0>0.8@0.12>0@0.16 band=300>700@0.14 sharp=1.4 gain=-2                          # something is stuck in the chimney
  ring  pitch=220 partials=1,1.9,3.1 ring=0.09 fall=0.7 drive=2 at=0.16 gain=-1
  noise volume=1>0@0.14 low=2400>500@0.12 drive=3 at=0.16 gain=2                              # it comes out of the chimney, with a bang
