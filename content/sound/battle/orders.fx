# The player sends a tower's soldiers to another place.

effect rally-flag kind=interface loudness=-26 takes=4 vary=0.3 length=0.9 room=12 seconds=0.4
  ring  pitch=247 partials=1,1.7,2.5 ring=0.12 fall=0.8 at=0.06 drive=2 gain=-3   # the pole goes into the ground
  noise volume=1>0.3@0.02>0@0.09 band=600>340@0.08 sharp=1.1 at=0.06 gain=1
  noise volume=0>0.8@0.04>0.2@0.09>0.7@0.14>0.15@0.2>0.4@0.25>0@0.36 band=1500>900@0.3 sharp=1.2 at=0.12 gain=-5   # the cloth unfurls
  say   soldier text=hola-ho pitch=140>165@0.4>150@0.6>196@1 at=0.16 gain=14   # the soldiers answer
