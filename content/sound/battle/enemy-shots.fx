# Enemies' shots. They must not be taken for the player's: no twang of a bow, and no magic that glides upwards.
# Many enemies shoot at once and for a long time, so these sounds are short.

effect tally-stamp kind=battle loudness=-29 takes=4 vary=0.9 softer=3 length=0.35
  tone  pitch=330>165@0.03 volume=1>0@0.07 gain=-1                            # a rubber stamp hits
  noise volume=1>0@0.035 band=1300 sharp=0.9 gain=1
  tone  wave=triangle pitch=494 volume=0>0.8@0.04>0@0.28 at=0.03 gain=-9      # the stamp leaves a dull glow
  tone  wave=triangle pitch=523 volume=0>0.8@0.05>0@0.25 at=0.03 gain=-11

effect censer-swing kind=battle loudness=-29 takes=4 vary=0.9 softer=3 length=0.4
  ring  times=3 within=0.08 pitch=587 partials=1,1.41,2.09 ring=0.05 fall=0.8 gain=-5         # a censer's chain
  noise volume=0>1@0.07>0@0.28 band=420>1300@0.1>600@0.28 sharp=1.3 at=0.04 gain=2            # a coal flies off

effect drum-beat kind=battle loudness=-29 takes=4 vary=0.8 softer=3 length=0.35
  ring  pitch=247 partials=1,1.59,2.14,2.65 ring=0.1 fall=0.8                 # a drumstick
  noise volume=1>0@0.03 band=1100 sharp=0.8 gain=-1
  ring  pitch=294 partials=1,1.59,2.14 ring=0.08 fall=0.8 at=0.11 gain=-5     # a second beat, a little later

effect thread-shot kind=battle loudness=-30 takes=4 vary=0.5 softer=3 length=0.35
  pluck pitch=294 ring=0.12 bright=0.5 low=2600 gain=4                                        # a thread is let go
  pluck pitch=311 ring=0.1 bright=0.5 low=2600 at=0.012                        # a second thread, slightly out of tune
  noise volume=0>0.7@0.03>0@0.16 band=2600>1100@0.16 sharp=2.4 gain=-6

effect copper-spark kind=battle loudness=-30 takes=4 vary=1 softer=3 length=0.35
  ring  pitch=740 partials=1,1.47,2.3 ring=0.1 fall=0.75 gain=-3              # a coiled spring
  tone  wave=saw pitch=392>196@0.15 vibrato=41 depth=0.2 volume=1>0.3@0.05>0.8@0.08>0@0.2 band=2100 sharp=1.2 gain=2

effect whip-crack kind=battle loudness=-27 takes=4 vary=1.1 softer=3 length=0.4
  noise volume=0>0.8@0.1>0@0.16 band=500>2200@0.15 sharp=2 gain=-3
  noise volume=1>0@0.04 band=2100 sharp=0.7 drive=3 at=0.16 gain=1
  tone  pitch=784>220@0.05 volume=1>0@0.08 drive=2 at=0.16 gain=-4

effect needle-shot kind=battle loudness=-29 takes=4 vary=0.3 softer=3 length=0.45 room=12 seconds=0.3
  noise volume=0>0.8@0.04>0@0.14 band=900>3000@0.12 sharp=2.6 gain=-4         # a thread flies out
  ring  pitch=880 partials=1,2.32,4.25 ring=0.14 fall=0.55 at=0.08            # behind it a needle of glass

effect crossbow-shot kind=battle loudness=-28 takes=4 vary=1.2 softer=4 length=0.3
  ring  pitch=1320 partials=1,1.9,2.7 ring=0.02 fall=0.6 gain=-4              # the trigger clicks
  ring  pitch=294 partials=1,2.1,3.4 ring=0.07 fall=0.75 at=0.035 gain=1      # the arms of the crossbow hit their stop
  noise volume=1>0@0.05 band=800 sharp=0.8 at=0.035

effect night-bow kind=battle loudness=-27 takes=4 vary=0.9 softer=3 length=0.5
  ring  pitch=233 partials=1,2.1,3.4 ring=0.09 fall=0.8 gain=-6               # a long bow, muffled with cloth
  tone  wave=triangle pitch=330>196@0.06 volume=0.9>0@0.1 gain=-6
  noise volume=0>0.9@0.03>0.3@0.15>0@0.4 band=3400>700@0.38 sharp=2.2 at=0.02 gain=3          # the arrow in flight

effect sting-shot kind=battle loudness=-29 takes=5 vary=1.2 softer=3 length=0.3
  tone  wave=saw pitch=294>587@0.07 vibrato=38 depth=0.08 volume=0>1@0.04>0@0.09 low=2400 gain=-3
  noise volume=0>0.9@0.02>0@0.13 band=3000>1200@0.12 sharp=2.2 at=0.07

effect pot-thrown kind=battle loudness=-29 takes=4 vary=1.2 softer=3 length=0.35
  ring  pitch=440 partials=1,1.7,2.6 ring=0.05 fall=0.7 gain=-3               # a pot is taken off a pile
  noise volume=0>0.9@0.12>0@0.26 band=330>900@0.15>500@0.26 sharp=1.7 at=0.02
  tone  pitch=262>440@0.06 volume=0>1@0.01>0@0.08 at=0.12 gain=-8             # the tar in the pot moves

effect frost-mortar kind=battle loudness=-27 takes=4 vary=1 softer=3 length=0.45 room=8 seconds=0.3
  tone  pitch=392>247@0.05 volume=0>1@0.004>0@0.16 drive=2 gain=-2            # the mortar's hollow thump
  ring  pitch=262 partials=1,2.02,3.1 ring=0.12 fall=0.8 gain=-2
  noise volume=1>0@0.08 band=900>500@0.07 sharp=0.8 gain=0
  ring  pitch=1568 partials=1,2.32 ring=0.1 fall=0.5 at=0.03 gain=-14         # ice falls off its barrel

effect drake-spits kind=battle loudness=-28 takes=4 vary=1.2 softer=3 length=0.45
  tone  wave=saw pitch=220>330@0.06>165@0.2 vibrato=29 depth=0.1 volume=0>0.8@0.03>0@0.22 low=1600 drive=2 gain=-9
  noise volume=0>1@0.03>0@0.3 band=500>1500@0.08>600@0.3 sharp=1.1 gain=1

# The wings of flying enemies are only heard now and then, so that a player who looks elsewhere notices them.
effect hornet-wings kind=battle loudness=-31 takes=4 vary=1.5 length=0.8
  tone  wave=saw pitch=196>233@0.3>185@0.75 vibrato=31 depth=0.05 volume=0>1@0.25>0@0.78 band=900 sharp=0.8
  tone  wave=saw pitch=294>350@0.3>277@0.75 vibrato=27 depth=0.05 volume=0>0.7@0.3>0@0.75 low=2200 gain=-7

effect drake-wings kind=battle loudness=-31 takes=4 vary=1.2 length=0.9
  noise volume=0>1@0.08>0@0.28 band=520>260@0.22 sharp=0.9
  noise volume=0>1@0.08>0@0.28 band=480>240@0.22 sharp=0.9 at=0.42 gain=-2

# Where enemies' shots hit. They sound duller than the player's.
effect ink-splash kind=battle loudness=-30 takes=4 vary=1.3 softer=3 length=0.3
  noise volume=0>1@0.008>0@0.14 band=1500>500@0.12 sharp=1.2 gain=-2          # ink splashes
  tone  times=3 within=0.09 at=0.02 pitch=300>620@0.04 volume=0>1@0.008>0@0.05 gain=-4

effect night-arrow-hit kind=battle loudness=-29 takes=4 vary=1.2 softer=3 length=0.3
  ring  pitch=262 partials=1,1.83,3.1 ring=0.1 fall=0.85                      # an arrow in a shield
  noise volume=1>0@0.05 band=700 sharp=0.8 gain=1
  tone  wave=triangle pitch=247 vibrato=31 depth=0.15 volume=0>0.8@0.02>0@0.24 gain=-7        # its long shaft trembles
