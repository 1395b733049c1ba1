# Graldur: stone and masonry, dull and dry.

effect graldur-stomp kind=alert loudness=-22 takes=3 vary=0.5 length=1.5 room=20 seconds=0.9
  tone  pitch=110>38@0.18 volume=1>0.5@0.14>0@0.6 drive=2 gain=-20
  noise volume=1>0@0.1 low=1100>260@0.1 drive=3 gain=2                                        # he stamps
  ring  pitch=220 partials=1,2.2,3.7,5.1 ring=0.12 fall=0.8 gain=0
  ring  pitch=247 partials=1,2.4,4.1 ring=0.07 fall=0.7 times=10 within=0.5 at=0.1 gain=-7    # blocks jump, and settle
  noise volume=0>0.7@0.1>0@0.9 band=420>240@0.8 sharp=1 drive=2 at=0.1 gain=-2

effect graldur-door kind=battle loudness=-23 takes=3 vary=0.5 length=1.2 room=14 seconds=0.6
  ring  pitch=185 partials=1,2.1,3.5,5 ring=0.2 fall=0.8 at=0.5 gain=-2                       # his door is planted
  noise volume=1>0@0.08 low=1200>300@0.08 drive=2 at=0.5 gain=-1
  ring  pitch=392 partials=1,2.76,5.4 ring=0.14 fall=0.75 at=0.62 gain=-9                     # the bolt slides home
  play  on=French_Horns notes=g+d' octave=2 length=0.5 hard=70 at=0.62 gain=4

effect graldur-toll kind=battle loudness=-23 takes=3 vary=0.7 length=0.9 room=12 seconds=0.5
  noise volume=0>0.9@0.12>0.5@0.24>0@0.34 band=380>1100@0.2 sharp=1.2 gain=-3                 # mallet and door go round
  ring  pitch=220 partials=1,2.2,3.7 ring=0.12 fall=0.8 times=3 within=0.14 at=0.04 gain=-3
  ring  pitch=1175 partials=1,1.47,2.3,3.6 ring=0.24 fall=0.75 at=0.2 gain=-15                # a coin, as the toll is paid

effect graldur-blow kind=battle loudness=-26 takes=4 vary=0.9 length=0.45 room=8 seconds=0.3
  noise volume=0>0.8@0.06>0@0.1 band=400>1000@0.09 sharp=1.2 gain=-8
  ring  pitch=233 partials=1,2.3,3.9 ring=0.09 fall=0.9 at=0.06 gain=1                        # a mason's mallet
  tone  pitch=150>70@0.06 volume=1>0@0.12 at=0.06 gain=-14

effect graldur-step kind=battle loudness=-33 takes=14 vary=1
  ring  pitch=262 partials=1,2.2,3.7,5.1 ring=0.06 fall=0.75                                  # a block is set down
  noise volume=1>0@0.07 low=700>260@0.06 gain=-2

effect graldur-repairs kind=battle loudness=-25 takes=2 vary=0.5 length=1.1 room=12 seconds=0.5
  ring  pitch=247 partials=1,2.3,3.9 ring=0.08 fall=0.75 gain=-3                              # three taps of the mallet
  ring  pitch=262 partials=1,2.3,3.9 ring=0.08 fall=0.75 at=0.2 gain=-2
  ring  pitch=220 partials=1,2.3,3.9 ring=0.11 fall=0.75 at=0.42
  noise volume=0>0.8@0.08>0@0.3 band=1500>2600@0.25 sharp=1.4 at=0.6 gain=-8                  # a trowel scrapes over stone
