# Aldrych the gravedigger: a spade in wet earth, old wood, dry bones and a small bell.

effect aldrych-flame kind=battle loudness=-29 takes=4 vary=0.9
  ring  pitch=820 partials=1,1.6,2.7 ring=0.05 fall=0.6 gain=-7               # the spade knocks on the lantern
  noise volume=0>1@0.02>0@0.2 band=500>1700@0.16 sharp=1.4 at=0.01 gain=1     # a flame comes out of the lantern

effect aldrych-hit kind=battle loudness=-29 takes=4 vary=1.2 length=0.4 room=8 seconds=0.3
  ring  pitch=494 partials=1,1.6,2.7 ring=0.07 fall=0.7 gain=-3               # like a blow with the flat side of the spade
  noise volume=1>0@0.05 band=480>260@0.05 sharp=0.9 gain=2
  noise volume=0>1@0.03>0@0.24 band=1700>700@0.22 sharp=1.8 gain=-4           # the flame goes out on the victim

effect aldrych-coffin kind=battle loudness=-27 takes=3 vary=0.6 length=1.7 room=12 seconds=0.5
  noise volume=1>0@0.12 band=380>240@0.1 sharp=1 gain=8                       # the ground opens
  tone  wave=saw pitch=196>147@0.5 vibrato=23 depth=0.4 volume=0>0.5@0.08>0@0.5 band=900 sharp=2 at=0.25 gain=10        # the coffin's lid creaks
  ring  pitch=220 partials=1,1.8,2.9 ring=0.14 fall=0.75 drive=2 at=0.82 gain=2                                         # the coffin shuts
  tone  wave=saw pitch=165>220@0.25 vibrato=26 depth=0.4 volume=0>0.5@0.05>0@0.25 band=1100 sharp=2 at=1 gain=10        # another coffin opens

effect aldrych-digs kind=battle loudness=-25 takes=3 vary=0.8 room=10 seconds=0.5
  noise volume=0>1@0.03>0@0.16 band=2600>900@0.12 sharp=0.9 gain=-2           # the blade goes in
  noise volume=1>0.4@0.1>0@0.4 band=320>180@0.3 sharp=0.9 drive=2 at=0.12 gain=3                                        # earth gives way
  ring  times=5 within=0.3 at=0.2 pitch=420 partials=1,1.9,3.1 ring=0.05 gain=-9                                        # pebbles roll in

effect aldrych-fills kind=battle loudness=-21 takes=3 vary=0.5 length=1.5 room=24 seconds=0.9
  tone  pitch=170>52@0.12 volume=0>1@0.004>0@0.5 drive=2 gain=-8              # all spades fall at once
  noise volume=1>0.4@0.06>0@0.4 band=800>220@0.3 sharp=0.8 drive=4 gain=7
  noise volume=0>1@0.05>0@0.5 band=900>2600@0.35 sharp=1.4 at=0.04 gain=-4    # cold fire
  ring  pitch=392 partials=1,2.01,2.76,4.1 ring=0.8 fall=0.6 at=0.08 gain=-5  # one stroke of the chapel's bell
  ring  times=6 within=0.3 at=0.1 pitch=1300 partials=1,2.9 ring=0.04 gain=-10

effect aldrych-measures kind=battle loudness=-26 takes=3 vary=0.4 room=16 seconds=0.6
  ring  times=9 within=0.16 pitch=2300 partials=1,2.4 ring=0.02 gain=-8       # a tape measure is pulled out
  ring  times=4 within=0.12 at=0.1 pitch=494 partials=1,1.7,2.5 ring=0.16 fall=0.6                                      # an iron fence springs up
  noise volume=0>1@0.1>0@0.5 band=700>1900@0.45 sharp=2.2 at=0.12 gain=-2     # a ghost sighs inside

effect aldrych-customer kind=battle loudness=-26 takes=3 vary=0.9 room=8 seconds=0.4
  noise volume=1>0.3@0.06>0@0.2 band=700>340@0.15 sharp=0.9 gain=1            # earth is pushed up
  ring  times=7 within=0.3 at=0.08 pitch=1100 partials=1,2.9,5.2 ring=0.04 fall=0.6 gain=-2                             # a skeleton puts its bones together
  ring  pitch=784 partials=1,2.9,5.2 ring=0.09 fall=0.6 at=0.42 gain=-2       # the skeleton is pleased: g, b
  ring  pitch=988 partials=1,2.9,5.2 ring=0.1 fall=0.6 at=0.52 gain=-2

effect aldrych-works-on kind=alert loudness=-22 length=2 room=34 seconds=1.2
  ring  pitch=294 partials=1,2.01,2.76,4.1 ring=0.9 fall=0.6 gain=-2          # a bell for the end of his working day: d, and then a fifth higher
  ring  pitch=440 partials=1,2.01,2.76,4.1 ring=0.9 fall=0.6 at=0.32 gain=-3
  noise volume=0>1@0.3>0@1.1 band=500>2400@0.9 sharp=2.6 at=0.1 gain=-1       # the ghost breathes in
  tone  pitch=587>880@0.5 vibrato=6 depth=0.3 volume=0>0.4@0.2>0@0.9 at=0.35 gain=-15
