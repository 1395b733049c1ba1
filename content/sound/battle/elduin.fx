# Elduin: his pistols shoot sparks, so they crack but never boom. His rapier is hardly heard.

effect elduin-shot kind=battle loudness=-25 takes=4 vary=0.8 length=0.5 room=12 seconds=0.4
  noise volume=1>0@0.03 band=2600 sharp=0.6 drive=2 gain=2                    # the crack of a pistol
  tone  pitch=880>240@0.06 volume=1>0@0.09 drive=2 gain=-8
  ring  pitch=1175 partials=1,1.5,2.4,3.7 ring=0.16 fall=0.7 at=0.01 gain=-11 # a spark like glass
  noise volume=0>0.6@0.02>0@0.2 band=3600>1300@0.18 sharp=1.6 at=0.02 gain=-10                # the shot flies off

effect elduin-volley kind=alert loudness=-22 takes=3 vary=0.5 length=1.1 room=24 seconds=0.8
  noise volume=1>0@0.05 band=1900 sharp=0.5 drive=3 gain=3
  noise volume=1>0@0.05 band=1500 sharp=0.5 drive=3 at=0.02 gain=2 pan=20     # the second pistol, a little later
  tone  pitch=440>98@0.12 volume=0>1@0.003>0@0.3 drive=3 gain=-6
  ring  pitch=587 partials=1,1.5,2.4,3.7 ring=0.4 fall=0.75 gain=-9
  noise volume=0>0.8@0.04>0@0.6 band=2800>500@0.5 sharp=1.2 at=0.04 gain=-6   # the echo from the hills

effect elduin-blow kind=battle loudness=-28 takes=4 vary=1.1 room=8 seconds=0.3
  noise volume=0>0.8@0.04>0@0.08 band=2200>5200@0.06 sharp=2.2 gain=-6        # the air behind a thin blade
  ring  pitch=1568 partials=1,1.41,2.09,2.83,3.64 ring=0.24 fall=0.84 at=0.05 gain=-8
  noise volume=1>0@0.02 band=3000 sharp=0.8 at=0.05 gain=-3

effect elduin-quickens kind=battle loudness=-28 takes=3 vary=0.3 length=0.5 room=10 seconds=0.3
  ring  pitch=1175 partials=1,2.7,5.4 ring=0.03 fall=0.6                      # the flints of his pistols, faster and faster
  ring  pitch=1319 partials=1,2.7,5.4 ring=0.03 fall=0.6 at=0.1
  ring  pitch=1568 partials=1,2.7,5.4 ring=0.03 fall=0.6 at=0.17
  ring  pitch=1760 partials=1,2.7,5.4 ring=0.05 fall=0.6 at=0.22
  noise volume=0>0.8@0.12>0@0.26 band=1300>4200@0.24 sharp=2 gain=-3          # the feather on his hat

effect elduin-pierces kind=battle loudness=-27 takes=4 vary=0.6 softer=3 length=0.3 room=8 seconds=0.3
  ring  pitch=2349 partials=1,1.41,2.09 ring=0.14 fall=0.7                    # the rapier hits
  noise volume=1>0@0.03 band=3600 sharp=1 drive=2 gain=-3
  tone  pitch=784>392@0.05 volume=0>1@0.003>0@0.08 gain=-8
