# How each boss sounds when hit and when beaten. Hits are frequent, so their sounds are short.

throat ossla     size=0.88 pitch=262>330@0.4>247@1 speed=1.05 rough=0.2
throat collector size=0.94 pitch=220>233@0.5>208@1 speed=0.85 rough=0
throat embral    size=1.55 pitch=196>262@0.3>147@1 speed=0.6 rough=0.75

effect barduck-hurt kind=battle loudness=-28 takes=4 vary=1.2 softer=3
  say   barduck text=gah
  ring  times=2 within=0.08 at=0.05 pitch=1175 partials=1,1.47,2.3 ring=0.07 fall=0.75 gain=-23               # coins

effect barduck-die kind=alert loudness=-22 takes=2 vary=0.6 length=1.6 room=14 seconds=0.6
  say   barduck text=gra-dau pitch=123>147@0.2>78@1 speed=0.7 gain=22
  noise volume=1>0@0.25 band=900>400@0.2 sharp=0.7 drive=2 at=0.72 gain=-1                                    # Barduck sits down
  ring  pitch=294 partials=1,1.9,3.1 ring=0.14 fall=0.8 at=0.72 gain=-4
  ring  times=12 within=0.55 at=0.8 pitch=1175 partials=1,1.47,2.3 ring=0.12 fall=0.75 gain=-13               # Barduck's coins roll out

# Harold: as soft as a hero, but from inside an empty lantern.
effect harold-hurt kind=battle loudness=-29 takes=4 vary=0.8 softer=3 length=0.32 room=20 seconds=0.4
  say   harold text=ou low=1300 speed=1.3
  ring  pitch=659 partials=1,1.03,2.2 ring=0.1 fall=0.6 gain=-22

effect harold-die kind=alert loudness=-23 takes=2 vary=0.3 length=1.6 room=36 seconds=1
  say   harold text=oma-lou pitch=196>220@0.3>98@1 speed=0.62 low=1500 gain=6
  ring  pitch=659 partials=1,1.03,2.2,2.9 ring=0.5 fall=0.65 at=0.7 gain=-10                                  # his helmet opens
  noise volume=0>1@0.05>0@0.4 band=1700>600@0.4 sharp=1.2 at=0.9 gain=-9                                      # the light in his helmet goes out

effect ossla-hurt kind=battle loudness=-28 takes=4 vary=1.1 softer=3
  say   bear text=roh
  say   ossla text=ai speed=1.5 at=0.06 gain=-12

effect ossla-die kind=alert loudness=-22 takes=2 vary=0.5 length=1.6 room=16 seconds=0.6
  say   ossla text=ai-laau pitch=330>392@0.2>165@1 speed=0.7 gain=10                                          # Ossla says goodbye like after a show
  tone  pitch=1175>988@0.15>494@0.6 vibrato=9 depth=0.03 volume=0>0.8@0.03>0.6@0.3>0@0.62 at=0.6 gain=-9      # her whistle falls

effect steward-hurt kind=battle loudness=-28 takes=4 vary=0.8 softer=3
  say   steward text=tog
  ring  pitch=587 partials=1,1.47,2.3 ring=0.07 fall=0.75 at=0.03 gain=-21                                    # the Steward's armour

effect steward-die kind=alert loudness=-22 takes=2 vary=0.3 length=1.6 room=18 seconds=0.7
  say   steward text=hob-gam-nog pitch=131>123@0.5>82@1 speed=0.75 gain=20                                            # his voice, calm to the end
  ring  times=12 within=0.6 at=0.7 pitch=587 partials=1,1.47,2.3 ring=0.1 fall=0.75 gain=-9                   # the chain of his account book
  ring  pitch=247 partials=1,1.9,3.1 ring=0.16 fall=0.8 at=1.25 gain=-2                                       # the book falls

effect mogra-hurt kind=battle loudness=-28 takes=4 vary=1 softer=3
  say   mogra text=ho speed=1
  ring  times=3 within=0.1 at=0.04 pitch=1568 partials=1,2.32,4.25 ring=0.05 fall=0.7 gain=-20                # ice falls off Mogra

effect mogra-die kind=alert loudness=-22 takes=2 vary=0.5 length=1.6 room=24 seconds=0.9
  say   mogra text=hoa-ou pitch=196>247@0.3>98@1 gain=11
  noise volume=0>0.7@0.3>0@0.8 band=700>350@0.7 sharp=0.8 drive=2 at=0.7 gain=-2                              # snow slides
  ring  times=14 within=0.7 at=0.6 pitch=1319 partials=1,2.32,4.25 ring=0.09 fall=0.7 gain=-13

effect collector-hurt kind=battle loudness=-30 takes=4 vary=0.5 softer=3 room=12 seconds=0.3
  say   collector text=si speed=1.4
  ring  pitch=1760 partials=1,2.32 ring=0.07 fall=0.5 gain=-20

effect collector-die kind=alert loudness=-23 takes=2 vary=0.3 length=1.6 room=26 seconds=0.9
  say   collector text=oh-si-lei pitch=233>247@0.4>165@1 speed=0.72 gain=14                                           # the Pale Collector apologises
  pluck pitch=294 ring=0.25 bright=0.7 at=0.75 gain=1                                                         # a thread breaks
  ring  times=10 within=0.4 at=0.8 pitch=1175 partials=1,2.32,4.25 ring=0.15 fall=0.7 gain=-8                 # he breaks like glass

# Embral: a dragon whose pride is hurt.
effect embral-hurt kind=battle loudness=-26 takes=4 vary=1 softer=3 length=0.8 room=16 seconds=0.5
  say   embral text=haa speed=0.9 high=150 gain=13
  tone  pitch=294>220@0.3 volume=0>1@0.03>0@0.4 drive=4 vibrato=14 depth=0.06 gain=-12
  noise volume=0>1@0.03>0@0.3 band=900>500@0.3 sharp=0.8 drive=2 gain=-3

effect embral-die kind=alert loudness=-19 length=2.6 room=26 seconds=1
  say   embral text=haa-ou pitch=330>262@0.4>110@1 speed=0.55 high=150 gain=15                                # she rears and groans
  tone  pitch=294>220@0.4>98@1 volume=0>1@0.05>0.5@0.6>0@1 drive=5 vibrato=11 depth=0.08 gain=-10
  noise volume=1>0@0.5 band=700>300@0.4 sharp=0.6 drive=3 at=0.92 gain=3                                      # her chin hits the rock
  tone  pitch=247>98@0.15 volume=1>0@0.4 drive=4 at=0.92 gain=-11
  noise times=14 within=0.9 at=1.05 volume=1>0@0.06 band=900 sharp=0.8 gain=-9                                # rubble
