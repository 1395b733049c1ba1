# The Steward: lacquered armour, a long chain and an hourglass.

effect steward-stomp kind=battle loudness=-21 takes=3 vary=0.6 length=3.3 room=18 seconds=0.7
  ring  pitch=587 partials=1,1.47,2.3 ring=0.12 fall=0.75 gain=-6
  ring  times=14 within=2.2 at=0.15 pitch=587 partials=1,1.47,2.3 ring=0.1 fall=0.75 gain=-8                # the chain, as he lifts his knee
  tone  pitch=147>220@2.3 volume=0>0.5@1.88>0@2.45 drive=3 gain=-13
  tone  pitch=220>73@0.14 volume=0>1@0.004>0.5@0.14>0@0.4 drive=4 at=2.5 gain=-9                            # his heel comes down
  noise volume=1>0@0.3 band=900>420@0.2 sharp=0.7 drive=2 at=2.5 gain=4
  noise times=8 within=0.4 at=2.58 volume=1>0@0.04 band=1000 sharp=0.8 gain=-10

effect steward-deadline kind=battle loudness=-23 takes=3 vary=0.2 length=3 room=20 seconds=0.8
  ring  pitch=784 partials=1,2.32,4.25 ring=0.4 fall=0.6 at=1.75 gain=-7                                    # the hourglass is turned over
  noise volume=0>0.6@0.1>0.3@0.8>0@1.1 band=4200 sharp=1.5 at=1.85 gain=-13                                 # the sand runs
  ring  times=6 within=0.9 at=1.85 pitch=392 partials=1,2.7,5.4 ring=0.06 fall=0.8 gain=-11                 # a clock ticks unevenly

# The Steward's rage.
effect steward-rages kind=battle loudness=-23 takes=2 vary=0.5 length=1.3 room=16 seconds=0.6
  say   steward text=hob-gam-nog pitch=131>196@0.6>262@1 speed=1.25 gain=18                                 # his voice, higher with each syllable
  noise volume=0>0.6@0.2>1@0.45>0@0.9 band=500>1700@0.5>700@0.9 sharp=0.9 drive=2 at=0.3 gain=-9            # the flames on his shoulders
  ring  times=5 within=0.3 at=0.5 pitch=587 partials=1,1.47,2.3 ring=0.1 fall=0.75 gain=-12                 # his armour cracks
