# Lydia: light and quick, always a little out of breath.

throat lydia size=0.83 pitch=262>330@0.4>294@1 speed=1.2 rough=0.04

effect lydia-ready kind=voice loudness=-23 takes=2 vary=0.6 room=8 seconds=0.4
  say   lydia text=hu-li
  ring  pitch=1568 partials=1,2.32,4.25 ring=0.3 fall=0.5 at=0.3 gain=-22     # two glass orbs touch

effect lydia-goes kind=voice loudness=-23 takes=2 vary=0.6 room=8 seconds=0.4
  say   lydia text=fi-yalu

effect lydia-agrees kind=voice loudness=-23 takes=2 vary=0.6 room=8 seconds=0.4
  say   lydia text=lemi

effect lydia-nods kind=voice loudness=-23 takes=3 vary=0.6 room=8 seconds=0.3
  say   lydia text=li

effect lydia-hears kind=voice loudness=-23 takes=3 vary=0.6 room=8 seconds=0.3
  say   lydia text=mi

effect lydia-casts kind=battle loudness=-23 takes=3 vary=0.6 room=8 seconds=0.4
  say   lydia text=hu-lala pitch=294>440@0.7>392@1

effect lydia-hurt kind=battle loudness=-28 takes=3 vary=0.8 room=6 seconds=0.3
  say   lydia text=hi speed=1.5
  ring  pitch=1760 partials=1,2.32 ring=0.12 fall=0.5 gain=-16

effect lydia-falls kind=alarm loudness=-22.5 takes=2 vary=0.6 room=10 seconds=0.5
  say   lydia text=ulyaa pitch=330>349@0.2>165@1 speed=0.75
  ring  pitch=1175 partials=1,2.32,4.25 ring=0.22 fall=0.6 at=0.2 gain=-11    # her orbs break one by one
  ring  pitch=988 partials=1,2.32,4.25 ring=0.22 fall=0.6 at=0.3 gain=-11
  ring  pitch=784 partials=1,2.32,4.25 ring=0.3 fall=0.6 at=0.42 gain=-10
