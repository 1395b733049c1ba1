# Aldrych: polite, slow and dry.

throat aldrych size=1.12 pitch=112>98@0.5>139@1 speed=0.8 rough=0.3 high=170

effect aldrych-ready kind=voice loudness=-23 takes=2 vary=0.5 room=14 seconds=0.5
  say   aldrych text=mo-lanum

effect aldrych-goes kind=voice loudness=-23 takes=2 vary=0.5 room=14 seconds=0.5
  say   aldrych text=no-loma

effect aldrych-agrees kind=voice loudness=-23 takes=2 vary=0.5 room=14 seconds=0.5
  say   aldrych text=hm-yolu

effect aldrych-nods kind=voice loudness=-23 takes=3 vary=0.5 room=8 seconds=0.3
  say   aldrych text=hmm

effect aldrych-hears kind=voice loudness=-23 takes=3 vary=0.5 room=8 seconds=0.3
  say   aldrych text=lo

effect aldrych-casts kind=battle loudness=-24 takes=3 vary=0.5 room=22 seconds=0.8
  say   aldrych text=ulo-mun pitch=131>147@0.4>87@1

effect aldrych-hurt kind=battle loudness=-28 takes=3 vary=0.9 room=6 seconds=0.3
  say   aldrych text=hoi speed=1.3 pitch=165>104@1

effect aldrych-falls kind=alarm loudness=-22.5 takes=2 vary=0.5 room=14 seconds=0.6
  say   aldrych text=na-loum pitch=124>117@0.3>69@1 speed=0.7
  ring  pitch=247 partials=1,1.7,2.5 ring=0.12 fall=0.8 at=0.75 gain=-26      # his lantern is put down
