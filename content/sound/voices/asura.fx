# Asura hums more than he speaks, and his bronze chest rings.

throat asura size=1.34 pitch=98>110@0.4>98@1 speed=0.8 rough=0.08 high=190

effect asura-ready kind=voice loudness=-23 takes=2 vary=0.4 room=20 seconds=0.7
  say   asura text=om-la gain=5
  ring  pitch=294 partials=1,2.02,2.7 ring=0.5 fall=0.6 gain=-25

effect asura-goes kind=voice loudness=-23 takes=2 vary=0.4 room=20 seconds=0.7
  say   asura text=lum-o gain=5
  ring  pitch=392 partials=1,2.02,2.7 ring=0.5 fall=0.6 gain=-25

effect asura-agrees kind=voice loudness=-23 takes=2 vary=0.4 room=20 seconds=0.7
  say   asura text=nomm gain=5
  ring  pitch=494 partials=1,2.02,2.7 ring=0.5 fall=0.6 gain=-25

effect asura-nods kind=voice loudness=-23 takes=3 vary=0.4 room=8 seconds=0.3
  say   asura text=mm gain=5

effect asura-hears kind=voice loudness=-23 takes=3 vary=0.4 room=8 seconds=0.3
  say   asura text=om gain=5

effect asura-casts kind=battle loudness=-24 takes=4 vary=0.4 room=20 seconds=0.7
  say   asura text=aumm pitch=98>131@0.5>147@1

effect asura-hurt kind=battle loudness=-28 takes=3 vary=0.9 room=8 seconds=0.3
  say   asura text=om speed=1.3 pitch=131>104@1
  ring  pitch=392 partials=1,1.53,2.3,3.1 ring=0.12 fall=0.75 gain=-27        # he is hit, but only rings

effect asura-falls kind=alarm loudness=-22.5 takes=2 vary=0.4 length=1.6 room=24 seconds=0.8
  say   asura text=omau pitch=131>139@0.3>73@1 gain=18
  ring  pitch=147 partials=1,1.48,2.02,2.74,3.6 ring=0.9 fall=0.8 at=0.54 high=190 gain=-9    # the statue goes down
  noise volume=1>0@0.1 low=1300>400@0.1 drive=2 at=0.54 gain=-4
