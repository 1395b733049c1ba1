# Shots and blows. Frequent sounds must be short and soft; rare ones may be long and loud.
# Small speakers can't play anything below 150 Hz. So a heavy thing also needs a part between 200 and 1000 Hz.

effect bow-shot kind=battle loudness=-29 takes=11 vary=0.9 softer=4
  pluck pitch=165 ring=0.22 bright=0.2 volume=1>0@0.2 high=120 low=2600 gain=6                # the string
  tone  wave=triangle pitch=420>160@0.05 volume=0.9>0@0.08 gain=-5            # the wood of the bow
  noise volume=0>0.8@0.02>0@0.16 band=2600>900@0.16 sharp=1.6 at=0.012 gain=-13               # the arrow leaves

# Bow shots are very frequent, so there are bows at three pitches.
effect bow-shot-second like=bow-shot shift=-2 kind=battle loudness=-29 takes=11 vary=0.9 softer=4

effect bow-shot-third like=bow-shot shift=2 kind=battle loudness=-29 takes=11 vary=0.9 softer=4

effect arrow-hit kind=battle loudness=-29 takes=10 vary=1.5 softer=4
  tone  pitch=300>130@0.03 volume=1>0@0.07 gain=-5
  ring  pitch=640 partials=1,1.83,3.1 ring=0.09 fall=0.7 gain=-2
  noise volume=1>0@0.035 band=1700 sharp=0.8 gain=1
  tone  wave=triangle pitch=190 vibrato=38 depth=0.12 volume=0.5>0@0.16 gain=-12 at=0.012     # the arrow trembles

effect arrow-miss kind=battle loudness=-32 takes=8 vary=1.5 softer=3
  noise volume=0>0.7@0.04>0@0.08 band=3000>1500@0.08 sharp=2 gain=-6          # an arrow flies past
  noise volume=1>0@0.07 band=650 sharp=0.9 at=0.06 gain=3                     # the arrow sticks in the grass
  tone  pitch=300>170@0.03 volume=1>0@0.06 at=0.06 gain=-9

effect sword-blow kind=battle loudness=-27 takes=10 vary=1.3 softer=4 room=9 seconds=0.4
  noise volume=0>0.8@0.05>0@0.1 band=1400>4200@0.08 sharp=1.8 gain=-6         # a sword cuts the air
  ring  pitch=1130 partials=1,1.41,2.09,2.83,3.64,5.1 ring=0.26 fall=0.86 at=0.06 gain=-7
  noise volume=1>0@0.03 band=2800 sharp=0.7 at=0.06 gain=-1
  tone  pitch=260>110@0.05 volume=1>0@0.09 at=0.06 gain=-8                    # the weight of the blow

effect club-blow kind=battle loudness=-27 takes=6 vary=1.5 softer=4 room=7 seconds=0.3
  noise volume=0>0.8@0.05>0@0.09 band=500>1300@0.07 sharp=1.5 gain=-3         # a club swings slowly
  ring  pitch=290 partials=1,1.9,3.2,4.6 ring=0.14 fall=0.8 at=0.07
  noise volume=1>0@0.05 band=950 sharp=0.7 at=0.07 gain=1
  tone  pitch=200>90@0.05 volume=1>0@0.1 at=0.07 gain=-7

effect spear-thrust kind=battle loudness=-28 takes=4 vary=1.3 softer=3
  noise volume=0>0.9@0.06>0@0.09 band=900>3200@0.07 sharp=2.4 gain=-2
  ring  pitch=820 partials=1,2.2,3.7 ring=0.1 fall=0.7 at=0.07 gain=-4        # the tip of a spear
  noise volume=1>0@0.03 band=2100 sharp=0.8 at=0.07 gain=-2
  tone  wave=triangle pitch=250 vibrato=30 depth=0.1 volume=0.7>0@0.16 at=0.075 gain=-8       # its shaft

effect lucius-blow like=spear-thrust kind=battle loudness=-27 takes=4 vary=1 softer=3 room=8 seconds=0.35
  ring  pitch=988 partials=1,1.51,2.66 ring=0.24 fall=0.6 at=0.075 gain=0    # the brass hook

effect spear-throw kind=battle loudness=-28 takes=6 vary=1.2
  noise volume=0>0.9@0.07>0.5@0.14>0@0.3 band=700>2100@0.1>1200@0.3 sharp=3   # a spear is thrown
  tone  wave=triangle pitch=330>260@0.25 vibrato=26 depth=0.08 volume=0>0.6@0.06>0@0.26 gain=-14              # the spear hums in the air

effect spear-hit kind=battle loudness=-27 takes=5 vary=1 room=8 seconds=0.35
  noise volume=1>0@0.04 band=1300 sharp=0.8 gain=2
  tone  pitch=260>110@0.04 volume=1>0@0.09 gain=-6
  ring  pitch=988 partials=1,1.51,2.66 ring=0.22 fall=0.6 at=0.01 gain=-7     # the brass hook
  tone  wave=triangle pitch=240 vibrato=22 depth=0.14 volume=0.8>0@0.3 at=0.02 gain=-9        # the shaft trembles

effect shield-block kind=battle loudness=-27 takes=4 vary=1.2 softer=3 room=9 seconds=0.4
  ring  pitch=370 partials=1,1.7,2.6,3.8 ring=0.12 fall=0.8                   # a wooden shield
  ring  pitch=880 partials=1,1.47,2.09,2.9,4.2 ring=0.3 fall=0.8 gain=-6      # the shield's iron edge
  noise volume=1>0@0.025 band=2200 sharp=0.7 gain=-2

effect rock-throw kind=battle loudness=-28 takes=3 vary=1.5 length=0.3
  noise volume=0>0.7@0.03>0@0.1 band=420 sharp=2 drive=2 gain=-4              # stone grinds on stone
  noise volume=0>0.9@0.14>0@0.32 band=330>900@0.15>480@0.32 sharp=1.7 at=0.04 # the rock is thrown

effect magma-throw kind=battle loudness=-27 takes=3 vary=1.5 length=0.38 room=8 seconds=0.4
  tone  wave=saw pitch=70>105@0.15>62@0.45 vibrato=19 depth=0.1 volume=0>1@0.05>0.6@0.25>0@0.48 band=420 sharp=1.2 drive=3 gain=-6   # a deep growl
  noise volume=0>0.9@0.1>0@0.42 low=380>1100@0.14>320@0.42 high=170 drive=3 gain=0
  tone  times=3 within=0.25 at=0.08 pitch=240>560@0.05 volume=0>1@0.01>0@0.06 gain=-9         # bubbles
  noise times=6 within=0.35 at=0.06 volume=1>0@0.008 band=3200 sharp=1 gain=-5                # embers

effect sky-throw kind=battle loudness=-28 takes=3 vary=0.2 length=0.42 room=26 seconds=0.6
  noise volume=0>0.7@0.03>0@0.08 band=620 sharp=2 drive=2 gain=-7             # a light stone
  noise volume=0>0.9@0.16>0@0.36 band=700>2800@0.3 sharp=2.2 at=0.03 gain=-1  # the stone flies up
  ring  pitch=587 partials=1,2,3.01 ring=0.55 fall=0.5 at=0.08 gain=-9        # the halo: d and a
  ring  pitch=880 partials=1,2,3.01 ring=0.55 fall=0.5 at=0.16 gain=-10

effect rock-impact kind=battle loudness=-25 takes=6 vary=1.5 softer=4 length=0.42 room=14 seconds=0.6
  tone  pitch=170>62@0.1 volume=0>1@0.004>0.5@0.1>0@0.35 gain=-7
  noise volume=1>0.5@0.05>0@0.32 low=2600>420@0.25 drive=2 gain=3
  ring  pitch=340 partials=1,1.62,2.44,3.3 ring=0.15 fall=0.8 gain=-4         # stone on stone
  ring  times=5 within=0.3 at=0.08 pitch=820 partials=1,1.7,2.6 ring=0.06 fall=0.7 gain=-9      # crumbs

effect meteor-impact kind=battle loudness=-22 takes=3 vary=1.5 room=18 seconds=0.8
  tone  pitch=1500>260@0.07 volume=0>0.7@0.01>0@0.08 gain=-11                 # the end of the meteor's fall
  tone  pitch=190>55@0.16 volume=0>1@0.004>0.6@0.12>0@0.5 at=0.05 gain=-8
  noise volume=1>0.5@0.08>0@0.55 low=4200>380@0.4 drive=3 at=0.05 gain=2
  ring  pitch=270 partials=1,1.62,2.44,3.3 ring=0.22 fall=0.8 at=0.05 gain=-4
  noise volume=0>0.5@0.15>0@0.75 band=5200>3400@0.7 sharp=1.5 at=0.12 gain=-11                # the meteor hisses in its hole
  noise times=9 within=0.6 at=0.2 volume=1>0@0.008 band=2800 sharp=1 gain=-4

effect magic-ball kind=battle loudness=-29 takes=4 vary=0.2 softer=4 length=0.35 room=12 seconds=0.3
  tone  pitch=392>784@0.09>588@0.24 vibrato=14 depth=0.018 volume=0>0.9@0.02>0.5@0.1>0@0.27
  tone  wave=triangle pitch=588>1176@0.09>882@0.24 volume=0>0.5@0.03>0@0.22 gain=2
  noise volume=0>0.8@0.04>0@0.2 band=1500>5200@0.12 sharp=3 gain=6

# Four different pitches, so that several mages seldom play the same note.
effect magic-ball-second like=magic-ball shift=2 kind=battle loudness=-29 takes=4 vary=0.2 softer=4 length=0.35 room=12 seconds=0.3

effect magic-ball-third like=magic-ball shift=-5 kind=battle loudness=-29 takes=4 vary=0.2 softer=4 length=0.35 room=12 seconds=0.3

effect magic-ball-fourth like=magic-ball shift=7 kind=battle loudness=-29 takes=4 vary=0.2 softer=4 length=0.35 room=12 seconds=0.3

effect magic-hit kind=battle loudness=-28 takes=6 vary=0.3 softer=4 room=12 seconds=0.3
  tone  pitch=1175>392@0.09 volume=0>1@0.004>0@0.16 gain=-2                   # the ball bursts
  noise volume=1>0@0.12 band=4200>1400@0.1 sharp=1.6 gain=-1
  ring  pitch=1319 partials=1,2.32,4.25 ring=0.16 fall=0.55 gain=-7
  ring  times=3 within=0.1 at=0.04 pitch=3136 partials=1,2.32 ring=0.08 gain=-14              # sparks

effect explosion kind=alert loudness=-21 takes=3 vary=1.5 room=22 seconds=1.1
  tone  pitch=170>48@0.2 volume=0>1@0.003>0.7@0.15>0@0.6 gain=-9
  noise volume=0>1@0.004>0.6@0.1>0@0.8 low=7000>1500@0.1>300@0.7 drive=3 gain=3
  noise volume=1>0@0.05 band=1900 sharp=0.7 gain=2                            # the crack
  noise volume=0>0.6@0.12>0.4@0.5>0@1.2 band=900>420@1 sharp=0.8 gain=0       # soot comes down
